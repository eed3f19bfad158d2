// Connects the interface with the rest of the game, and keeps the player's language.
#pragma once

#include "app/Interfaces.h"
#include "engine/Forward.h"
#include "engine/program/Options.h"
#include "engine/program/Window.h"
#include "foundation/Context.h"
#include "foundation/FrameTime.h"
#include "foundation/Localization.h"

namespace app {

// Supplies the interface with the screen's size, frames, input, translations and sounds.
class InterfaceConnection {
 public:
  InterfaceConnection(engine::Interface& interface, engine::Window* window, engine::InputRouter& input, foundation::IDispatcher& dispatcher,
                      foundation::IFrameTimeProvider& time, foundation::ILocalizationService& localization, ISoundEffectService& sounds,
                      foundation::ILogger& logger, foundation::IDisposer& disposer);

 private:
  void Draw();
  void PlaySound(std::string_view name);

  engine::Interface& interface_;
  engine::Window* const window_;
  ISoundEffectService& sounds_;
  foundation::ILogger& logger_;
  glm::ivec2 size_{0};
};

// Starts in the language of the program's option, else in the player's last choice, else in the device's language. Stores each choice.
class LanguageKeeper {
 public:
  LanguageKeeper(foundation::ILocalizationService& localization, IPreferenceStore& preferences, const engine::Options* options,
                 foundation::IDisposer& disposer);
};

}  // namespace app
