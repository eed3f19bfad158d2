// Points at the way to the next city as soon as the player has more than it costs.
#pragma once

#include "city/HudInterfaces.h"
#include "city/Interfaces.h"
#include "economy/Interfaces.h"
#include "panels/Panel.h"
#include "tutorials/TutorialArrow.h"
#include "tutorials/TutorialModes.h"

namespace tutorials {

struct CityUnlockTutorialServices {
  const TutorialDependencies& Tutorials;
  ParallelTutorialMode& Mode;
  TutorialArrow& Arrow;
  const city::CityConfig& Cities;
  const city::IActiveCityIdProvider& ActiveCity;
  city::ICityPersistencePool& Persistence;
  city::IHudButtonProvider& Hud;
  city::IHudProvider& WholeHud;
  const city::ICitySelectionOptionViewPool& Options;
  economy::ICashPersistencePool& Cash;
  const panels::IOpenedPanelProvider& Panels;
};

class CityUnlockTutorialModel : public TutorialModel, public foundation::Implements<foundation::IInitializable> {
 protected:
  CityUnlockTutorialModel(TutorialType id, city::CityId city, const CityUnlockTutorialServices& services, foundation::IDisposer& disposer);

 private:
  foundation::Promise<bool> StartEvent(foundation::IDisposer& waiting) override;
  std::vector<TutorialStep> GetTutorialSteps(foundation::IDisposer& tutorial) override;
  TutorialStep OpenCitySelectionPanel();
  TutorialStep UnlockCity();
  std::optional<engine::Rect> UnlockButton() const;

  const CityUnlockTutorialServices& services_;
  const city::CitySettings& city_;
  const foundation::ReactiveProperty<double>& cash_;  // of the city that pays, wherever the player is
};

class CapitalCityUnlockTutorialModel final : public CityUnlockTutorialModel {
 public:
  CapitalCityUnlockTutorialModel(const CityUnlockTutorialServices& services, foundation::IDisposer& disposer)
      : CityUnlockTutorialModel(TutorialType::CapitalCityUnlockTutorial, city::CityId::CapitalCity, services, disposer) {}
};

class DesertCityUnlockTutorialModel final : public CityUnlockTutorialModel {
 public:
  DesertCityUnlockTutorialModel(const CityUnlockTutorialServices& services, foundation::IDisposer& disposer)
      : CityUnlockTutorialModel(TutorialType::DesertCityUnlockTutorial, city::CityId::DesertCity, services, disposer) {}
};

}  // namespace tutorials
