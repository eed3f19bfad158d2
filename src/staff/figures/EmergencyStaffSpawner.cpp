#include "staff/figures/EmergencyStaffSpawner.h"

#include "city/Interfaces.h"
#include "foundation/FrameOperators.h"
#include "foundation/ReactiveCollection.h"
#include "staff/queues/QueueViewPool.h"
#include "station/Interfaces.h"

namespace staff {
namespace {

constexpr foundation::Ticks SpawnDelay = std::chrono::milliseconds(300);
constexpr int MostInLine = 12;

}  // namespace

void EmergencyStaffSpawner::Initialize() {
  for (station::IFireStationModel* station : around_.City.FireStations()) {
    station->FireStationUnlockModel()
        .UnlockState()
        .Where([](station::AreaUnlockState state) { return state == station::AreaUnlockState::Unlocked; })
        .First()
        .Subscribe(disposer_, [this, station] { foundation::AfterFrames(disposer_, 1, dispatcher_, [this, station] { Open(*station); }); });
  }
}

void EmergencyStaffSpawner::Open(station::IFireStationModel& station) {
  Entrance& entrance = entrances_.emplace_back(Entrance{around_.Views.GetFireStationViewById(station.FireStationId()).SpawnPoint()});
  for (const station::IncidentMapping& calls : around_.Incidents.Incidents) {
    const auto& staff = station.EmergencyStaffModelPool().GetStaff(calls.IncidentType);
    for (IEmergencyStaffModel* one : std::vector(staff.Items())) {
      EmergencyStaffModel& model = EmergencyStaffModel::From(*one);
      if (model.CurrentActivity() == EmergencyStaffActivity::Idle)
        Enter(entrance, model);
      else
        Resume(model);
    }
    staff.ObserveAdd().Subscribe(disposer_, [this, &entrance](IEmergencyStaffModel* one) { Enter(entrance, *one); });
  }
}

void EmergencyStaffSpawner::Resume(EmergencyStaffModel& staff) {
  const EmergencyStaffActivity activity = staff.CurrentActivity();
  staff.IsEquipped().Set(activity == EmergencyStaffActivity::Garage || activity == EmergencyStaffActivity::Unequip);
  actors_.Create(staff, GetSpawnPosition(staff), staff);
}

// The second place of the line is the first one's, and the others stand behind him. Two lines may share a row, from both ends.
station::Placement EmergencyStaffSpawner::GetSpawnPosition(const EmergencyStaffModel& staff) {
  const station::IncidentMapping& calls = around_.Incidents.Get(staff.IncidentType());
  auto queue = staff.CurrentActivity() == EmergencyStaffActivity::Equip ? calls.EquipmentQueue : calls.CooldownQueue;
  if (staff.CurrentActivity() == EmergencyStaffActivity::Cooldown)
    queue = resting_++ % 2 == 0 ? station::FireStationQueueIdentifier::Kitchen : station::FireStationQueueIdentifier::Bathroom;
  const CharacterQueueView& line = around_.Queues.GetQueueView(staff.FireStationId(), queue);
  int place = 1;
  while (place > 0 && !around_.Crowd.IsFree(line.GetPositionInQueue(place))) place = (place + 1) % MostInLine;
  return {line.GetPositionInQueue(place), line.GetQueueRotation(place)};
}

void EmergencyStaffSpawner::Enter(Entrance& entrance, IEmergencyStaffModel& staff) {
  entrance.Waiting.emplace_back(staff);
  if (!entrance.IsBusy) LetIn(entrance);
}

// Not before there is room: nobody appears inside somebody else.
void EmergencyStaffSpawner::LetIn(Entrance& entrance) {
  while (!entrance.Waiting.empty() && !entrance.Waiting.front()) entrance.Waiting.pop_front();  // dismissed meanwhile
  entrance.IsBusy = !entrance.Waiting.empty();
  if (!entrance.IsBusy) return;
  if (around_.Crowd.IsFree(entrance.Place)) {
    EmergencyStaffModel& staff = EmergencyStaffModel::From(*entrance.Waiting.front().Get());
    entrance.Waiting.pop_front();
    actors_.Create(staff, {entrance.Place}, staff);
  }
  around_.Scheduler.Schedule(disposer_, SpawnDelay, [this, &entrance] { LetIn(entrance); });
}

}  // namespace staff
