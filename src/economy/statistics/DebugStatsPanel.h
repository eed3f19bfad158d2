// Debug builds only: how the income of a station comes about, step by step.
#pragma once

#include "economy/Interfaces.h"
#include "engine/ui/Widgets.h"
#include "panels/Panel.h"

namespace city {
class ICityModel;
struct CitySettingsBase;
}  // namespace city

namespace economy {

class DebugStatsPanelView final : public panels::PanelView {
 public:
  static constexpr const char* Template = "debug_statistics_panel";
  using PanelView::PanelView;
};

class DebugStatsPanelController final : public panels::PanelController<DebugStatsPanelView> {
 public:
  DebugStatsPanelController(const panels::PanelControllerDependencies& panels, foundation::IDisposer& disposer, city::ICityModel& city,
                            const city::CitySettingsBase& settings);

 private:
  void InitializeView() override;
  void ShowContent(foundation::IDisposer& open) override;
  void Show(const StationRates& rates);
  void Show(const StationRates& rates, const IncidentRates& calls, engine::Element& group);

  city::ICityModel& city_;
  const city::CitySettingsBase& settings_;
  foundation::ReactiveProperty<int> selectedFireStationId_;
  foundation::CustomLifecycle shown_;  // of that station
};

}  // namespace economy
