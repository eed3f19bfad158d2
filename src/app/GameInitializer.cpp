#include "app/GameInitializer.h"

#include <algorithm>

#include "foundation/ReactiveProperty.h"

namespace app {

void GameInitializer::Initialize() {
  auto& current = progress_.CurrentCityId();
  auto settings = std::ranges::find(cities_.Cities, current.Value(), &city::CitySettings::CityId);
  if (settings == cities_.Cities.end()) {
    logger_.Error("There is no city {}; the first one is shown", static_cast<int>(current.Value()));
    settings = cities_.Cities.begin();
    current.Set(settings->CityId);
  }
  scenes_.LoadGameLevelScene(settings->SceneIndex);
  scenes_.UnloadLoadingScreen();
}

}  // namespace app
