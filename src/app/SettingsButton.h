// The way to the settings, in the corner of the map.
#pragma once

#include "app/PanelInterfaces.h"

namespace app {

class SettingsButton final {
 public:
  SettingsButton(engine::Interface& interface, IOpenPanelService& panels, foundation::IDisposer& disposer) {
    interface.Make("settings_button", disposer).Get<engine::Button>("open_settings").OnButtonClicked().Subscribe(disposer, [&panels] {
      panels.OpenPanel<SettingsPanelView>();
    });
  }
};

}  // namespace app
