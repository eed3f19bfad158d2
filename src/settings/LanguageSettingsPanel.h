// Lists the game's languages, each by its own name.
#pragma once

#include "panels/Panel.h"

namespace settings {

class LanguageSettingsPanelView final : public panels::PanelView {
 public:
  static constexpr const char* Template = "language_settings_panel";
  using panels::PanelView::PanelView;
};

class LanguageSettingsPanelController final : public panels::PanelController<LanguageSettingsPanelView> {
 public:
  LanguageSettingsPanelController(const panels::PanelControllerDependencies& panels, foundation::IDisposer& disposer)
      : PanelController(panels, disposer, panels::PanelOpenStrategy::OpenOnTop) {}

 private:
  void InitializeView() override;
};

}  // namespace settings
