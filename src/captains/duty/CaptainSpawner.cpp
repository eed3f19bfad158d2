#include "captains/duty/CaptainSpawner.h"

#include <fmt/format.h>

#include "city/Interfaces.h"
#include "engine/world/Models.h"
#include "foundation/Logger.h"
#include "foundation/ReactiveProperty.h"
#include "foundation/Scheduler.h"
#include "station/SceneInterfaces.h"

namespace captains {
namespace {

constexpr float MaxSampleDistance = 1;
constexpr foundation::Ticks TimeToLook = std::chrono::seconds(2);

engine::SceneNode& MakeBody(const ICaptainModel& captain, engine::Models& models, engine::SceneNode& scene, foundation::IDisposer& owner) {
  engine::SceneNode& body = models.Make(GetPortrait(captain.Id()), owner, &scene);
  body.SetName(fmt::format("Captain_{}_Area_{}", captain.Name(), ToString(captain.Assignment().Value()->AreaId)));
  return body;
}

}  // namespace

CaptainActor::CaptainActor(ICaptainModel& captain, station::IAreaView& room, engine::Crowd& crowd, engine::Models& models,
                           engine::SceneNode& scene, foundation::IRandomProvider& random, foundation::IScheduler& scheduler,
                           city::IActiveCityIdProvider& city, foundation::ILogger& logger, foundation::IDisposer& disposer)
    : room_(room),
      crowd_(crowd),
      random_(random),
      scheduler_(scheduler),
      city_(city),
      logger_(logger),
      disposer_(disposer),
      body_(MakeBody(captain, models, scene, disposer)),
      agent_(crowd, body_, disposer) {
  agent_.SetPosition(crowd.TryGetValidRandomPointInArea(room, random, MaxSampleDistance).value_or(room.Center()), 0);
  agent_.OnDestinationReached().Subscribe(disposer, [this] { Wait(); });
  Walk();
}

void CaptainActor::Walk() {
  const std::optional<glm::vec3> point = crowd_.TryGetValidRandomPointInArea(room_, random_, MaxSampleDistance);
  if (!point) return Wait();
  const std::exception_ptr reason = agent_.SetDestination(*point, MaxSampleDistance);
  if (!reason) return;
  logger_.Error(reason, "Destination could not be reached: Captain {} in city {} at position {} couldn't reach {}", body_.Name(),
                ToString(city_.ActiveCityId()), engine::ToText(agent_.Position()), engine::ToText(*point));
  Wait();
}

void CaptainActor::Wait() {
  scheduler_.Schedule(disposer_, TimeToLook, [this] { Walk(); });
}

void CaptainSpawner::Initialize() {
  for (ICaptainModel* captain : captains_.Captains()) {
    captain->Assignment().WhileEach(disposer_, [this, captain](const std::optional<CaptainAssignment>& place, auto& stay) {
      if (!place || place->CityId != city_.ActiveCityId()) return;
      actors_.Create(*captain, stations_.GetFireStationViewById(place->AreaId.FireStationId).GetAreaView(place->AreaId.AreaType), stay);
    });
  }
}

}  // namespace captains
