// Asks before a captain moves to another room.
#pragma once

#include "captains/duty/CaptainPlaces.h"
#include "panels/Panel.h"

namespace captains {

class MoveCaptainPanelView final : public panels::PanelView {
 public:
  static constexpr const char* Template = "move_captain_panel";
  using PanelView::PanelView;
};

class MoveCaptainPanelController final : public panels::PanelController<MoveCaptainPanelView> {
 public:
  MoveCaptainPanelController(const panels::PanelControllerDependencies& panels, foundation::IDisposer& disposer,
                             ICaptainModelPool& captains, const CaptainPlaces& places,
                             const ICaptainEffectsVisualResourcesProvider& effects)
      : PanelController(panels, disposer, panels::PanelOpenStrategy::OpenOnTop), captains_(captains), places_(places), effects_(effects) {}

  void DisplayPanel(ICaptainModel& captain, const station::AreaId& newArea);  // throws if the captain isn't assigned

 private:
  void ShowContent(foundation::IDisposer& open) override;
  std::string Describe(const CaptainAssignment& from, const CaptainAssignment& to) const;

  ICaptainModelPool& captains_;
  const CaptainPlaces& places_;
  const ICaptainEffectsVisualResourcesProvider& effects_;
  ICaptainModel* captain_ = nullptr;
  station::AreaId newArea_;
};

}  // namespace captains
