// The plot of a fire station or a complex: first empty with a sign, then a building site, and in the end the building.
#pragma once

#include "app/Interfaces.h"
#include "city/Interfaces.h"
#include "engine/world/SceneNode.h"
#include "foundation/ReactiveProperty.h"
#include "station/scene/ConstructionBubbles.h"

namespace station {

struct Plot {
  engine::SceneNode& Place;  // has the parts Building, Site and FocusPoint
  IUnlockableArea& Area;
  std::string Name, UnlockText;  // terms
  std::function<void()> OpenPanel;
};

class ConstructionSite final {
 public:
  ConstructionSite(const Plot& plot, ConstructionBubbles& bubbles, engine::Interface& interface, panels::OverTheMap& map,
                   const foundation::ILocalizationService& texts, city::IGameCameraController& camera, city::IMapEffects& effects,
                   IUnlockableAreaPanelModel& panel, app::ISoundEffectService& sounds, foundation::IDisposer& disposer);

 private:
  void ShowSign(engine::SceneNode& sign, foundation::IDisposer& until);
  void OpenPanel();
  void Focus();

  const Plot plot_;
  engine::Interface& interface_;
  panels::OverTheMap& map_;
  const foundation::ILocalizationService& texts_;
  city::IGameCameraController& camera_;
  IUnlockableAreaPanelModel& panel_;
};

using ConstructionSiteFactory = foundation::Factory<ConstructionSite(const Plot&)>;

}  // namespace station
