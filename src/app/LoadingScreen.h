// What the player sees while the game loads.
#pragma once

#include "app/Interfaces.h"
#include "engine/Interface.h"

namespace app {

class LoadingScreenController {
 public:
  LoadingScreenController(engine::Interface& interface, const IUserInfoService& user, ILoadingScreenService& service,
                          foundation::IDisposer& disposer);
};

}  // namespace app
