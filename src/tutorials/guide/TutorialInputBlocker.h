// Stops the player's fingers while a tutorial has him to itself, everywhere but where it wants them. The settings stay within reach.
// What he can't tap then looks so, however much it invites him otherwise.
#pragma once

#include <cmath>
#include <functional>
#include <optional>

#include "engine/base/Tween.h"
#include "engine/ui/Interface.h"
#include "foundation/Dispatcher.h"

namespace tutorials {

// A part of the screen, which may move, in units of the interface. None: it can't be seen at the moment.
using ScreenPart = std::function<std::optional<engine::Rect>()>;

class TutorialInputBlocker {
 public:
  TutorialInputBlocker(engine::Interface& interface, engine::Tweens& tweens, foundation::IDispatcher& dispatcher,
                       foundation::IDisposer& disposer)
      : tweens_(tweens),
        canvas_(interface.Make("tutorial_input_blocker", disposer)),
        hole_(canvas_.Get("hole")),
        shade_(canvas_.Get("shade")) {
    canvas_.SetVisible(false);
    // The hole is in the middle of the mask, which is larger than any screen.
    canvas_.Get("mask").Follow(disposer, [this, &interface]() -> std::optional<glm::vec2> {
      const std::optional<engine::Rect> part = OpenPart();
      return part ? part->Centre() : interface.Size() / 2.f;
    });
    dispatcher.EveryLateUpdate().Subscribe(disposer, [this] { FitHole(); });
  }
  void SetIsBlocking(bool blocking) {
    isBlocking_ = blocking;
    Show();
  }
  // Everything can be tapped until the owner ends, as when cards have to be turned.
  void Interrupt(foundation::IDisposer& until) {
    isInterrupted_ = true;
    Show();
    foundation::OnDisposal(until, [this] {
      isInterrupted_ = false;
      Show();
    });
  }
  // Until the owner ends.
  void LetThrough(foundation::IDisposer& until, ScreenPart part) {
    part_ = std::move(part);
    FitHole();
    foundation::OnDisposal(until, [this] {
      part_ = nullptr;
      FitHole();
    });
  }

 private:
  void Show() { canvas_.SetVisible(isBlocking_ && !isInterrupted_); }
  std::optional<engine::Rect> OpenPart() const { return part_ ? part_() : std::nullopt; }
  void FitHole() {
    const engine::Rect part = OpenPart().value_or(engine::Rect{});
    if (glm::vec2(part.Width, part.Height) == size_) return;
    size_ = {part.Width, part.Height};
    hole_.SetWidth(size_.x);
    hole_.SetHeight(size_.y);
    const float around = 2 * shade_.Look().Line;
    shade_.SetWidth(size_.x + around);
    shade_.SetHeight(size_.y + around);
    const bool hasHole = size_.x > 0 && size_.y > 0;
    if (hasHole && !shade_.Visible()) {
      shade_.SetAlpha(0);
      tweens_.To(shade_, 0.f, 1.f, 0.3, [this](float alpha) { shade_.SetAlpha(alpha); }).Unscaled();
    }
    shade_.SetVisible(hasHole);
    shade_.SetState("round", std::abs(size_.x - size_.y) < 1);
  }

  engine::Tweens& tweens_;
  engine::Element& canvas_;
  engine::Element& hole_;
  engine::Element& shade_;
  ScreenPart part_;
  glm::vec2 size_{-1};
  bool isBlocking_ = false, isInterrupted_ = false;
};

}  // namespace tutorials
