// Brings up the city that the player left.
#pragma once

#include <algorithm>

#include "app/Interfaces.h"
#include "city/Interfaces.h"
#include "foundation/Context.h"

namespace app {

class GameInitializer final : public foundation::Implements<foundation::IInitializable> {
 public:
  GameInitializer(ISceneManagementService& scenes, city::IActiveCityIdProvider& shown, const city::CityConfig& cities)
      : scenes_(scenes), shown_(shown), cities_(cities) {}

  void Initialize() override {
    scenes_.LoadGameLevelScene(std::ranges::find(cities_.Cities, shown_.ActiveCityId(), &city::CitySettings::CityId)->SceneIndex);
    scenes_.UnloadLoadingScreen();
  }

 private:
  ISceneManagementService& scenes_;
  city::IActiveCityIdProvider& shown_;
  const city::CityConfig& cities_;
};

}  // namespace app
