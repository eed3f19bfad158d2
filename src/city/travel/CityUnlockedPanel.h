// The first thing one sees in a new city.
#pragma once

#include "city/Types.h"
#include "panels/Panel.h"

namespace city {

class CityUnlockedPanelView final : public panels::PanelView {
 public:
  static constexpr const char* Template = "city_unlocked_panel";
  using panels::PanelView::PanelView;
};

class CityUnlockedPanelController final : public panels::PanelController<CityUnlockedPanelView> {
 public:
  CityUnlockedPanelController(const panels::PanelControllerDependencies& panels, const CitySettingsBase& city,
                              foundation::IDisposer& disposer)
      : PanelController(panels, disposer), city_(city) {}

 private:
  void ShowContent(foundation::IDisposer& open) override {
    const foundation::ILocalizationService& texts = LocalizationService();
    View().Get<engine::Image>("city").SetIcon(city_.IconSprite);
    View()
        .Get<engine::Label>("description")
        .SetText(open, texts.ObserveText("YouUnlockedXFireStation", texts.ObserveText(city_.NameTermKey)));
  }

  const CitySettingsBase& city_;
};

}  // namespace city
