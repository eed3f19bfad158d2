// Stops the player's fingers while a tutorial has him to itself, everywhere but where it wants them. The settings stay within reach.
#pragma once

#include <functional>
#include <optional>

#include "engine/ui/Interface.h"
#include "foundation/Dispatcher.h"

namespace tutorials {

// A part of the screen, which may move, in units of the interface. None: it can't be seen at the moment.
using ScreenPart = std::function<std::optional<engine::Rect>()>;

class TutorialInputBlocker {
 public:
  TutorialInputBlocker(engine::Interface& interface, foundation::IDispatcher& dispatcher, foundation::IDisposer& disposer)
      : canvas_(interface.Make("tutorial_input_blocker", disposer)), hole_(canvas_.Get("hole")) {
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
  }

  engine::Element& canvas_;
  engine::Element& hole_;
  ScreenPart part_;
  glm::vec2 size_{-1};
  bool isBlocking_ = false, isInterrupted_ = false;
};

}  // namespace tutorials
