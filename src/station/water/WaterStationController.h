// The water station in the scene: its lanes with their gates and pumps, and the water in its tower.
#pragma once

#include <deque>

#include "engine/base/Tween.h"
#include "engine/world/Models.h"
#include "foundation/Dispatcher.h"
#include "foundation/Localization.h"
#include "panels/Interfaces.h"
#include "station/SceneInterfaces.h"
#include "station/WaterInterfaces.h"
#include "station/water/WaterStationDriveThrough.h"

namespace station {

class WaterStationView final : public foundation::Implements<IWaterStationView> {
 public:
  WaterStationView(IFireStationViewPool& stations, city::IGameCameraWorldPositionProvider& camera, foundation::IDispatcher& dispatcher,
                   foundation::IDisposer& disposer);
  IAreaView& Platform() { return platform_; }
  glm::vec3 FocusPoint() const override { return platform_.Center(); }
  const foundation::ReactiveProperty<bool>& IsInCameraProximity() const override { return isNear_; }

 private:
  IAreaView& platform_;
  foundation::ReactiveProperty<bool> isNear_;
};

class WaterStationController final : public foundation::Implements<foundation::IInitializable> {
 public:
  WaterStationController(WaterStationView& view, IWaterStationModel& station, WaterStationDriveThroughModel& driveThrough,
                         WaterTowerModel& tower, engine::Models& models, engine::Tweens& tweens, engine::Interface& interface,
                         panels::OverTheMap& map, const foundation::ILocalizationService& texts, foundation::IDisposer& disposer)
      : view_(view),
        station_(station),
        driveThrough_(driveThrough),
        tower_(tower),
        models_(models),
        tweens_(tweens),
        interface_(interface),
        map_(map),
        texts_(texts),
        disposer_(disposer) {}
  void Initialize() override;

 private:
  void ShowLanes();
  void ShowGate(engine::SceneNode& gate, DriveThroughLane& lane);
  void ShowPump(DriveThroughLane& lane);
  void ShowWater();

  WaterStationView& view_;
  IWaterStationModel& station_;
  WaterStationDriveThroughModel& driveThrough_;
  WaterTowerModel& tower_;
  engine::Models& models_;
  engine::Tweens& tweens_;
  engine::Interface& interface_;
  panels::OverTheMap& map_;
  const foundation::ILocalizationService& texts_;
  foundation::IDisposer& disposer_;
  std::deque<panels::ProgressIndicatorView> rings_;
};

}  // namespace station
