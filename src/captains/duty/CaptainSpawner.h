#pragma once

#include "captains/Interfaces.h"
#include "city/Forward.h"
#include "engine/Forward.h"
#include "engine/world/Crowd.h"
#include "foundation/Context.h"
#include "foundation/Forward.h"
#include "station/Forward.h"

namespace captains {

// The figure of a captain at work: walks from one random point of the room to the next.
class CaptainActor {
 public:
  CaptainActor(ICaptainModel& captain, station::IAreaView& room, engine::Crowd& crowd, engine::Models& models, engine::SceneNode& scene,
               foundation::IRandomProvider& random, foundation::IScheduler& scheduler, city::IActiveCityIdProvider& city,
               foundation::ILogger& logger, foundation::IDisposer& disposer);

 private:
  void Walk();
  void Wait();

  station::IAreaView& room_;
  engine::Crowd& crowd_;
  foundation::IRandomProvider& random_;
  foundation::IScheduler& scheduler_;
  city::IActiveCityIdProvider& city_;
  foundation::ILogger& logger_;
  foundation::IDisposer& disposer_;
  engine::SceneNode& body_;
  engine::NavigationAgent agent_;
};

using CaptainActorFactory = foundation::Factory<CaptainActor(ICaptainModel&, station::IAreaView&, foundation::IDisposer&)>;

// Shows the captains who work in the current city.
class CaptainSpawner final : public foundation::Implements<foundation::IInitializable> {
 public:
  CaptainSpawner(ICaptainModelPool& captains, station::IFireStationViewPool& stations, city::IActiveCityIdProvider& city,
                 const CaptainActorFactory& actors, foundation::IDisposer& disposer)
      : captains_(captains), stations_(stations), city_(city), actors_(actors), disposer_(disposer) {}
  void Initialize() override;

 private:
  ICaptainModelPool& captains_;
  station::IFireStationViewPool& stations_;
  city::IActiveCityIdProvider& city_;
  const CaptainActorFactory& actors_;
  foundation::IDisposer& disposer_;
};

}  // namespace captains
