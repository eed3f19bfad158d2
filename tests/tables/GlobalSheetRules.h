// What the shared tables must obey, across tables too. One function for each group of tables.
#pragma once

#include "tables/GlobalSheets.h"

namespace tables {

void CheckCaptains(const GlobalSheets& sheets, SheetFaults& faults);  // chests and fire emergencies too
void CheckItems(const GlobalSheets& sheets, SheetFaults& faults);     // packages and boosts too
void CheckEvents(const GlobalSheets& sheets, SheetFaults& faults);    // event cities and season passes

}  // namespace tables
