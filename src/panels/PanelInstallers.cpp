#include "panels/PanelInstallers.h"

#include "app/InterfaceConnection.h"
#include "panels/FloatingTextSpawner.h"
#include "panels/PanelServices.h"
#include "panels/ScreenTransitionService.h"
#include "panels/TextBannerService.h"
#include "settings/LanguageSettingsPanel.h"
#include "settings/SettingsButton.h"
#include "settings/SettingsPanel.h"
#include "settings/SupportMailService.h"

namespace panels {

void PanelFrameworkInstaller::Install(foundation::Context& project, const std::filesystem::path& assets) {
  project.Bind<engine::Interface>(assets);
  project.BindAtOnce<app::InterfaceConnection>();
  project.BindAtOnce<app::LanguageKeeper>();
  project.Bind<PanelManagementService>();
  project.Bind<OpenPanelService>();
  project.Bind<PanelControllerDependencies>();
  project.Bind<TextBannerService>();
  project.Bind<ScreenTransitionService>();
  project.Bind<settings::SupportMailService>();
}

void FloatingTextInstaller::Install(foundation::Context& game) {
  game.Bind<OverTheMap>();
  BindViewPool<FloatingTextView>(game);
  game.Bind<FloatingTextSpawner>();
}

void SettingsInstaller::Install(foundation::Context& level) {
  level.BindAtOnce<settings::SettingsButton>();
  level.BindAtOnce<settings::SettingsPanelController>();
  level.BindAtOnce<settings::LanguageSettingsPanelController>();
}

}  // namespace panels
