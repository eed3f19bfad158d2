#include "settings/SettingsInstaller.h"

#include "settings/LanguageSettingsPanel.h"
#include "settings/SettingsPanel.h"

namespace settings {

void SettingsInstaller::Install(foundation::Context& level) {
  level.BindAtOnce<SettingsPanelController>();
  level.BindAtOnce<LanguageSettingsPanelController>();
}

}  // namespace settings
