// What the savegame keeps of the captains' assignments. A change needs a migration: see savegame/Types.h.
#pragma once

#include <list>

#include "city/Types.h"
#include "foundation/Fields.h"
#include "station/Types.h"

namespace captains {

struct CaptainAssignmentSavegame {
  int CaptainId = 0;
  city::CityId CityId = city::CityId::IdleCity;
  station::AreaId AreaId;
  FIELDS(CaptainId, CityId, AreaId)
};

// The assignments of all cities, oldest first.
struct CaptainAssignmentPoolSavegame {
  std::list<CaptainAssignmentSavegame> Assignments;
  FIELDS(Assignments)
};

}  // namespace captains
