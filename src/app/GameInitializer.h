// Brings up the city that the player left.
#pragma once

#include "app/Interfaces.h"
#include "city/Interfaces.h"
#include "foundation/Context.h"
#include "foundation/Logger.h"

namespace app {

class GameInitializer final : public foundation::Implements<foundation::IInitializable> {
 public:
  GameInitializer(ISceneManagementService& scenes, city::IProgressPersistence& progress, const city::CityConfig& cities,
                  foundation::ILogger& logger)
      : scenes_(scenes), progress_(progress), cities_(cities), logger_(logger) {}
  void Initialize() override;

 private:
  ISceneManagementService& scenes_;
  city::IProgressPersistence& progress_;
  const city::CityConfig& cities_;
  foundation::ILogger& logger_;
};

}  // namespace app
