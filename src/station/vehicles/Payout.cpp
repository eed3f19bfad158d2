#include "station/vehicles/Payout.h"

#include "foundation/Ref.h"
#include "foundation/Stat.h"
#include "station/CallInterfaces.h"
#include "station/VehicleInterfaces.h"

namespace station {

void Payout::Follow(IEmergencyVehicleModel& vehicle, const glm::vec3& place) {
  auto& call = foundation::MakeOwned<foundation::CustomLifecycle>(disposer_);
  vehicle.Incident().Subscribe(disposer_, [this, &vehicle, place, &call](const foundation::Ref<IIncidentModel>& incident) {
    call.Reset();
    if (!incident) return;
    incident->OnCompleted().Subscribe(call, [this, &vehicle, place] {
      constexpr float AboveTheRoof = 1.5f;
      effects_.PlayCash(place);
      texts_.Spawn(TextFor(vehicle), place, AboveTheRoof);
    });
  });
}

std::string Payout::TextFor(const IEmergencyVehicleModel& vehicle) const {
  const StatType stat = config_.Get(vehicle.IncidentType()).ResolutionIncomeStat;
  const double income = stats_.GetStatsModel(vehicle.FireStationId()).GetStat(stat).CurrentValue().Value();
  const double factor = boost_.BoostFactor().Value();
  const std::string text = city_.FormatCash(income);
  return factor > 1 ? text + " x" + localization_.CurrentCulture().Format(factor) : text;
}

}  // namespace station
