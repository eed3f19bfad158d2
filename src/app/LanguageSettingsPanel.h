// The languages of the game, each under its own name.
#pragma once

#include "app/PanelInterfaces.h"

namespace app {

class LanguageSettingsPanelView final : public PanelView {
 public:
  static constexpr const char* Template = "language_settings_panel";
  using PanelView::PanelView;
};

class LanguageSettingsPanelController final : public PanelController<LanguageSettingsPanelView> {
 public:
  LanguageSettingsPanelController(const PanelControllerDependencies& panels, foundation::IDisposer& disposer)
      : PanelController(panels, disposer, PanelOpenStrategy::OpenOnTop) {}

 private:
  void InitializeView() override;
};

}  // namespace app
