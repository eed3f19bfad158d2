// What the interface gets from the rest of the game, and the language that the player reads.
#pragma once

#include "app/Interfaces.h"
#include "engine/Forward.h"
#include "engine/program/Options.h"
#include "engine/program/Window.h"
#include "foundation/Context.h"
#include "foundation/FrameTime.h"
#include "foundation/Localization.h"

namespace app {

// Gives the interface its screen, frames, fingers, texts and sounds.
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

// Starts in the language that the player chose last, at first in that of the device, and remembers each choice. The program's
// option stands above both.
class LanguageKeeper {
 public:
  LanguageKeeper(foundation::ILocalizationService& localization, IPreferenceStore& preferences, const engine::Options* options,
                 foundation::IDisposer& disposer);
};

}  // namespace app
