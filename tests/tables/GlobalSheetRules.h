// What the shared tables must obey, across tables too. One function for each group of tables.
#pragma once

#include "tables/GlobalSheets.h"

namespace tables {

// Numbers that the game itself names.
constexpr int FirstCaptain = 1;  // of the lessons
constexpr int SeasonCaptain = 17;
constexpr int SeasonCaptainCards = 604;
constexpr int SeasonPoints = 700;

void CheckCaptains(const GlobalSheets& sheets, SheetFaults& faults);  // chests and fire emergencies too
void CheckItems(const GlobalSheets& sheets, SheetFaults& faults);     // packages and boosts too
void CheckEvents(const GlobalSheets& sheets, SheetFaults& faults);    // event cities and season passes

}  // namespace tables
