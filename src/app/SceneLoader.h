// The contexts of the game's scenes.
#pragma once

#include <optional>

#include "app/SceneManagementService.h"
#include "city/Types.h"
#include "engine/SceneLoading.h"
#include "foundation/Context.h"

namespace app {

class SceneLoader final : public foundation::Implements<ISceneLoader> {
 public:
  SceneLoader(foundation::Context& project, engine::Models& models, const city::CityConfig& cities)
      : project_(project), models_(models), cities_(cities) {}

  void Load(SceneIndex scene) override;
  void Unload(SceneIndex scene) override;
  bool FadeOutLoadingScreen() override;
  void BeginLevel(int sceneIndex) override;
  float ContinueLevel() override;
  void UnloadLevel() override;

  // Of what stands now. It knows everything that the contexts above it know.
  foundation::Context& Innermost() { return level_ ? *level_ : game_ ? *game_ : savegame_ ? *savegame_ : project_; }

 private:
  foundation::Context*& At(SceneIndex scene);
  static void End(foundation::Context*& context);

  foundation::Context& project_;
  engine::Models& models_;
  const city::CityConfig& cities_;
  std::optional<engine::SceneLoading> levelScene_;
  foundation::Context* loadingScreen_ = nullptr;
  foundation::Context* savegame_ = nullptr;
  foundation::Context* game_ = nullptr;
  foundation::Context* level_ = nullptr;
};

// Begins the game as soon as the app stands.
class GameStarter final {
 public:
  explicit GameStarter(ISceneManagementService& scenes) { scenes.InitializeGame(); }
};

}  // namespace app
