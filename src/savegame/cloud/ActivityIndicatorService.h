// Covers the screen while the player has to wait. The back key still works.
#pragma once

#include "engine/base/Tween.h"
#include "engine/ui/Interface.h"

namespace savegame {

class ActivityIndicatorService final {
 public:
  ActivityIndicatorService(engine::Interface& interface, engine::Tweens& tweens) : interface_(interface), tweens_(tweens) {}

  // Shown until the owner ends.
  void Show(foundation::IDisposer& owner) {
    engine::Element& view = interface_.Make("activity_indicator", owner);
    engine::Element& wheel = view.Get("wheel");
    tweens_.To(owner, 0.f, 1.f, 0.2, [&view](float alpha) { view.SetAlpha(alpha); }).Unscaled();
    tweens_
        .To(
            owner, 0.f, 360.f, 2, [&wheel](float degrees) { wheel.SetRotation(degrees); }, engine::Ease::Linear)
        .Loop()
        .Unscaled();
  }

 private:
  engine::Interface& interface_;
  engine::Tweens& tweens_;
};

}  // namespace savegame
