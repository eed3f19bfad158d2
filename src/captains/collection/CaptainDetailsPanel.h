// Everything about one captain.
#pragma once

#include "captains/Interfaces.h"
#include "panels/Panel.h"

namespace captains {

class CaptainDetailsPanelView final : public panels::PanelView {
 public:
  static constexpr const char* Template = "captain_details_panel";
  using PanelView::PanelView;
};

class CaptainDetailsPanelController final : public panels::PanelController<CaptainDetailsPanelView> {
 public:
  CaptainDetailsPanelController(const panels::PanelControllerDependencies& panels, foundation::IDisposer& disposer,
                                const ICaptainEffectsVisualResourcesProvider& effects)
      : PanelController(panels, disposer, panels::PanelOpenStrategy::OpenOnTop), effects_(effects) {}

  void DisplayPanel(ICaptainModel& captain) {
    captain_ = &captain;
    Open();
  }

 private:
  void ShowContent(foundation::IDisposer& open) override;

  const ICaptainEffectsVisualResourcesProvider& effects_;
  ICaptainModel* captain_ = nullptr;
};

}  // namespace captains
