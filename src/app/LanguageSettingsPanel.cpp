#include "app/LanguageSettingsPanel.h"

namespace app {

void LanguageSettingsPanelController::InitializeView() {
  foundation::ILocalizationService& localization = LocalizationService();
  for (const std::string& code : localization.Languages()) {
    auto& option = Interface().Make<engine::Button>("language_option", Disposer());
    option.SetParent(&View().Get("options"));
    option.Get<engine::Label>("title").SetText(localization.LanguageName(code));
    option.OnButtonClicked().Subscribe(Disposer(), [this, &localization, code] {
      localization.SetCurrentLanguageCode(code);
      Close(false);
    });
    localization.CurrentLanguageCode().Subscribe(
        Disposer(), [&option, code](const std::string& current) { option.SetState("selected", code == current); });
  }
}

}  // namespace app
