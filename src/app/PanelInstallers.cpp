#include "app/PanelInstallers.h"

#include "app/FloatingTextSpawner.h"
#include "app/InterfaceConnection.h"
#include "app/LanguageSettingsPanel.h"
#include "app/PanelServices.h"
#include "app/ScreenTransitionService.h"
#include "app/SettingsButton.h"
#include "app/SettingsPanel.h"
#include "app/SupportMailService.h"
#include "app/TextBannerService.h"

namespace app {

void PanelFrameworkInstaller::Install(foundation::Context& project, const std::filesystem::path& assets) {
  project.Bind<engine::Interface>(assets);
  project.BindAtOnce<InterfaceConnection>();
  project.BindAtOnce<LanguageKeeper>();
  project.Bind<PanelManagementService>();
  project.Bind<OpenPanelService>();
  project.Bind<PanelControllerDependencies>();
  project.Bind<TextBannerService>();
  project.Bind<ScreenTransitionService>();
  project.Bind<SupportMailService>();
}

void FloatingTextInstaller::Install(foundation::Context& game) {
  game.Bind<OverTheMap>();
  BindViewPool<FloatingTextView>(game);
  game.Bind<FloatingTextSpawner>();
}

void SettingsInstaller::Install(foundation::Context& level) {
  level.BindAtOnce<SettingsButton>();
  level.BindAtOnce<SettingsPanelController>();
  level.BindAtOnce<LanguageSettingsPanelController>();
}

}  // namespace app
