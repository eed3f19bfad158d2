#pragma once

#include <deque>
#include <list>

#include "foundation/Context.h"
#include "foundation/Ref.h"
#include "staff/figures/EmergencyStaffActorController.h"

namespace staff {

// Puts the crews of all open stations on the map. Idle people come in from the street, one after the other. Those who were busy when the
// game was saved start in the queue of their activity.
class EmergencyStaffSpawner final : public foundation::Implements<foundation::IInitializable> {
 public:
  EmergencyStaffSpawner(const StaffSurroundings& surroundings, const EmergencyStaffActorFactory& actors,
                        foundation::IDispatcher& dispatcher, foundation::IDisposer& disposer)
      : around_(surroundings), actors_(actors), dispatcher_(dispatcher), disposer_(disposer) {}

  void Initialize() override;

 private:
  using Queue = station::FireStationQueueIdentifier;
  struct Entrance {
    glm::vec3 Place;
    std::deque<foundation::Ref<IEmergencyStaffModel>> Waiting = {};
    bool IsBusy = false;
  };

  void Open(station::IFireStationModel& station);
  void Resume(EmergencyStaffModel& staff);
  station::Placement GetSpawnPosition(const EmergencyStaffModel& staff);
  std::vector<Queue> GetLines(const EmergencyStaffModel& staff);  // where the person may stand, the best first
  void Enter(Entrance& entrance, IEmergencyStaffModel& staff);
  void SpawnNext(Entrance& entrance);

  const StaffSurroundings& around_;
  const EmergencyStaffActorFactory& actors_;
  foundation::IDispatcher& dispatcher_;
  foundation::IDisposer& disposer_;
  std::list<Entrance> entrances_;
  int resting_ = 0;
};

}  // namespace staff
