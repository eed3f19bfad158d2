#include "station/calls/PhoneModelPool.h"

#include <utility>

#include "foundation/Stat.h"
#include "staff/Interfaces.h"
#include "station/ItemInterfaces.h"

namespace station {

PhoneModel::PhoneModel(IUpgradeableItem& lobbyItem, IFireStationStatsModelPool& stats, const foundation::CountdownTimerFactory& timers,
                       foundation::IDisposer& disposer)
    : lobbyItem_(lobbyItem),
      callDuration_(stats.GetStatsModel(lobbyItem.AreaId().FireStationId).GetStat(StatType::CallDuration).CurrentValue()),
      timer_(timers.Create(foundation::FrameTimeType::ScaledTime, disposer)),
      call_(disposer) {
  timer_.OnExpire().Subscribe(disposer, [this] { EndCall(); });
  assignedStaff_.Subscribe(disposer, [this](const auto& staff) {
    if (IIncidentModel* const incident = staff ? nullptr : incident_.Get()) incident->Dispose();
  });
}

bool PhoneModel::CanProcessIncidents() const {
  return !isBusy_.Value() && lobbyItem_.LevelModel().Unlocked().Value() && assignedStaff_.Value();
}

void PhoneModel::ProcessIncident(IIncidentModel& incident) {
  incident_ = incident;
  isBusy_.Set(true);
  incident.SetState(IncidentStateType::CallProcessing);
  incident.OnDisposed().Subscribe(call_, [this] { EndCall(); });
  timer_.StartFromNow(foundation::ToInt(callDuration_.Value()));
}

void PhoneModel::EndCall() {
  timer_.Cancel();
  call_.Reset();
  if (IIncidentModel* const incident = std::exchange(incident_, {}).Get()) incident->SetState(IncidentStateType::WaitingForCrew);
  isBusy_.Set(false);
}

PhoneModelPool::PhoneModelPool(IUpgradeableItemPool& items, IFireStationStatsModelPool& stats,
                               const foundation::CountdownTimerFactory& timers, foundation::IDisposer& disposer) {
  for (IUpgradeableItem* item : items.GetUpgradeableItems(AreaType::Lobby)) {
    if (item->ItemType() != static_cast<int>(LobbyItemType::Phone)) continue;
    phones_.push_back(&models_.emplace_back(*item, stats, timers, disposer));
  }
}

}  // namespace station
