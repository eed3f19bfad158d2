// The fire that a new player's first crew puts out: a roof across the street from the garage, to show what crews do.
#pragma once

#include "engine/base/Tween.h"
#include "engine/world/Effect.h"
#include "engine/world/Models.h"
#include "engine/world/World.h"
#include "foundation/Dispatcher.h"

namespace tutorials {

class FirstFire {
 public:
  FirstFire(engine::World& world, engine::Models& models, engine::Tweens& tweens, foundation::IDispatcher& dispatcher)
      : world_(world), models_(models), tweens_(tweens), dispatcher_(dispatcher) {}

  // Burns until the truck has been there. Does nothing in a city without a place for it.
  void Show(foundation::IDisposer& until, const engine::SceneNode& truck);

 private:
  engine::World& world_;
  engine::Models& models_;
  engine::Tweens& tweens_;
  foundation::IDispatcher& dispatcher_;
};

}  // namespace tutorials
