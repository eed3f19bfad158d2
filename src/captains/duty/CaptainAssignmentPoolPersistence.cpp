#include "captains/duty/CaptainAssignmentPoolPersistence.h"

#include <algorithm>

#include "foundation/Logger.h"

namespace captains {

CaptainAssignmentPoolPersistence::CaptainAssignmentPoolPersistence(CaptainAssignmentPoolSavegame& savegame, ICaptainData& captains,
                                                                   foundation::ILogger& logger, foundation::IDisposer& disposer) {
  for (const CaptainAssignmentSavegame& assignment : savegame.Assignments) {
    assignments_.Add(assignment);
    if (!std::ranges::count(captains.GetCaptainIds(), assignment.CaptainId))
      logger.Error("The savegame has a place for captain {}, who doesn't exist", assignment.CaptainId);
  }
  // The first subscriber, so that a change is stored before others react to it.
  assignments_.ObserveAdd().Merge(assignments_.ObserveRemove()).Subscribe(disposer, [this, &savegame] {
    savegame.Assignments.assign(assignments_.begin(), assignments_.end());
  });
}

void CaptainAssignmentPoolPersistence::SetAssignment(city::CityId city, const station::AreaId& area, int captainId) {
  Unassign(city, area);
  Unassign(captainId);
  assignments_.Add({captainId, city, area});
}

void CaptainAssignmentPoolPersistence::Unassign(city::CityId city, const station::AreaId& area) {
  RemoveIf([&](const CaptainAssignmentSavegame& one) { return one.CityId == city && one.AreaId == area; });
}

void CaptainAssignmentPoolPersistence::Unassign(int captainId) {
  RemoveIf([&](const CaptainAssignmentSavegame& one) { return one.CaptainId == captainId; });
}

void CaptainAssignmentPoolPersistence::UnassignAll(city::CityId city) {
  RemoveIf([&](const CaptainAssignmentSavegame& one) { return one.CityId == city; });
}

template <class Matches>
void CaptainAssignmentPoolPersistence::RemoveIf(Matches matches) {
  for (int i = assignments_.Count(); i-- > 0;) {
    if (i < assignments_.Count() && matches(assignments_[i])) assignments_.RemoveAt(i);  // subscribers may remove more
  }
}

}  // namespace captains
