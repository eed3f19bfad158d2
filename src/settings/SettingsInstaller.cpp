#include "settings/SettingsInstaller.h"

#include "settings/LanguageSettingsPanel.h"
#include "settings/SettingsButton.h"
#include "settings/SettingsPanel.h"

namespace settings {

void SettingsInstaller::Install(foundation::Context& level) {
  level.BindAtOnce<SettingsButton>();
  level.BindAtOnce<SettingsPanelController>();
  level.BindAtOnce<LanguageSettingsPanelController>();
}

}  // namespace settings
