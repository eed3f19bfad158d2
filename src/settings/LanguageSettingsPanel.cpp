#include "settings/LanguageSettingsPanel.h"

namespace settings {

void LanguageSettingsPanelController::InitializeView() {
  foundation::ILocalizationService& localization = LocalizationService();
  engine::ShowRows<engine::Button>(Disposer(), Interface(), View().Get("options"), "language_option", localization.Languages(),
                                   [this, &localization](engine::Button& option, const std::string& code) {
                                     option.Get<engine::Label>("title").SetText(localization.LanguageName(code));
                                     option.OnButtonClicked().Subscribe(option, [this, &localization, code] {
                                       localization.SetCurrentLanguageCode(code);
                                       Close(false);
                                     });
                                     localization.CurrentLanguageCode().Subscribe(option, [&option, code](const std::string& current) {
                                       option.SetState("selected", code == current);
                                     });
                                   });
}

}  // namespace settings
