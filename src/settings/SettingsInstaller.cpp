#include "settings/SettingsInstaller.h"

#include "settings/FeedbackOptions.h"
#include "settings/LanguageSettingsPanel.h"
#include "settings/RateUs.h"
#include "settings/SettingsPanel.h"

namespace settings {

void SettingsInstaller::Install(foundation::Context& level) {
  level.BindAtOnce<SettingsPanelController>();
  level.BindAtOnce<LanguageSettingsPanelController>();
}

void RateUsInstaller::Install(foundation::Context& level) {
  level.Bind<RateUsModel>();
  level.BindAtOnce<RateUsPanelController>();
  level.BindAtOnce<GiveFeedbackPanelController>();
  level.Bind<FeedbackOptions>();
}

}  // namespace settings
