// Rules for the shared tables, also across tables. One function for each group of tables.
#pragma once

#include "tables/GlobalSheets.h"

namespace tables {

constexpr int SeasonCaptainCards = 604;  // a row of GameItems

void CheckCaptains(const GlobalSheets& sheets, SheetFaults& faults);  // also chests and fire emergencies
void CheckItems(const GlobalSheets& sheets, SheetFaults& faults);     // also packages and boosts
void CheckEvents(const GlobalSheets& sheets, SheetFaults& faults);    // also event cities and season passes

}  // namespace tables
