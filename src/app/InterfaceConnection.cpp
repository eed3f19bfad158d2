#include "app/InterfaceConnection.h"

#include <algorithm>

#include "app/Types.h"
#include "engine/program/Device.h"
#include "engine/ui/Interface.h"
#include "foundation/EnumNames.h"

namespace app {

InterfaceConnection::InterfaceConnection(engine::Interface& interface, engine::Window* window, engine::InputRouter& input,
                                         foundation::IDispatcher& dispatcher, foundation::IFrameTimeProvider& time,
                                         foundation::ILocalizationService& localization, ISoundEffectService& sounds,
                                         foundation::ILogger& logger, foundation::IDisposer& disposer)
    : interface_(interface), window_(window), sounds_(sounds), logger_(logger) {
  if (window_) window_->EveryDraw().Subscribe(disposer, [this] { Draw(); });
  input.Add(disposer, interface);
  dispatcher.EveryLateUpdate().Subscribe(disposer, [&interface, &time] { interface.Update(time.UnscaledDeltaTime()); });
  interface.SetTranslator([&localization](std::string_view term) { return localization.GetTranslation(term); });
  localization.CurrentLanguageCode().Subscribe(disposer, [&interface] { interface.Translate(); });
  interface.OnButtonSound().Subscribe(disposer, [this](std::string_view name) { PlaySound(name); });
}

void InterfaceConnection::Draw() {
  if (window_->Size() != size_) {
    size_ = window_->Size();
    interface_.SetScreen(size_, {0, 0, static_cast<float>(size_.x), static_cast<float>(size_.y)});
  }
  interface_.Draw();
}

void InterfaceConnection::PlaySound(std::string_view name) {
  const std::optional<SoundEffectId> sound = name.empty() ? SoundEffectId::ButtonDefault : foundation::EnumValue<SoundEffectId>(name);
  if (!sound) logger_.Error("There is no sound {} for a button", name);
  if (sound && *sound != SoundEffectId::None) sounds_.Play(*sound);
}

LanguageKeeper::LanguageKeeper(foundation::ILocalizationService& localization, IPreferenceStore& preferences,
                               const engine::Options* options, foundation::IDisposer& disposer) {
  if (options && !options->Language.empty()) {
    localization.SetCurrentLanguageCode(options->Language);
  } else if (const std::string chosen = preferences.Language(); !chosen.empty()) {
    localization.SetCurrentLanguageCode(chosen);
  } else {
    const std::vector<std::string> languages = localization.Languages();
    const std::string code = engine::DeviceLanguage();
    if (std::ranges::find(languages, code) != languages.end()) localization.SetCurrentLanguageCode(code);
  }
  localization.CurrentLanguageCode().Skip(1).Subscribe(disposer,
                                                       [&preferences](const std::string& code) { preferences.SetLanguage(code); });
}

}  // namespace app
