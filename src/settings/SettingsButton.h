// The way to the settings, in the corner of the map.
#pragma once

#include "panels/Panel.h"

namespace settings {

class SettingsButton final {
 public:
  SettingsButton(engine::Interface& interface, panels::IOpenPanelService& panels, foundation::IDisposer& disposer) {
    interface.Make("settings_button", disposer).Get<engine::Button>("open_settings").OnButtonClicked().Subscribe(disposer, [&panels] {
      panels.OpenPanel<SettingsPanelView>();
    });
  }
};

}  // namespace settings
