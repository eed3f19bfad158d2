// The arrow that shows the player what to tap. It follows wherever the map or a panel takes its target.
//
//   arrow.ShowAt(run, PartOf(buyButton), ArrowSize::Small);  // until the step is over; nothing else can be tapped
#pragma once

#include <cmath>
#include <glm/common.hpp>
#include <glm/trigonometric.hpp>

#include "engine/base/InputRouter.h"
#include "engine/base/Tween.h"
#include "foundation/ReactiveExtensions.h"
#include "tutorials/TutorialArrowConfig.h"
#include "tutorials/TutorialInputBlocker.h"
#include "tutorials/TutorialStateModel.h"

namespace tutorials {

enum class ArrowSize { Large = 0, Small = 1 };

inline ScreenPart PartOf(engine::Element& element) {
  return [target = foundation::Ref(element)]() -> std::optional<engine::Rect> {
    engine::Element* const now = target.Get();
    return now && now->IsShown() ? std::optional(now->ScreenFrame()) : std::nullopt;
  };
}

// Only while that holds.
inline ScreenPart While(std::function<bool()> holds, ScreenPart part) {
  return [holds = std::move(holds), part = std::move(part)] { return holds() ? part() : std::nullopt; };
}

class TutorialArrow {
 public:
  TutorialArrow(const TutorialArrowConfig& config, engine::Interface& interface, engine::InputRouter& input, engine::Tweens& tweens,
                TutorialInputBlocker& blocker, TutorialStateModel& state)
      : config_(config), interface_(interface), input_(input), tweens_(tweens), blocker_(blocker), state_(state) {}

  // For a serial tutorial.
  void ShowAt(foundation::IDisposer& until, const ScreenPart& target, ArrowSize size) {
    engine::Element& picture = Make(until, target, size).Get("picture");
    blocker_.LetThrough(until, target);
    // A tap elsewhere does nothing but ask where else.
    input_.OnPointer().Subscribe(until, [this, &picture, target](const engine::PointerEvent& event) {
      const std::optional<engine::Rect> part = target();
      if (event.What != engine::PointerEvent::Kind::Down || (part && part->Contains(interface_.ToUnits(event.Position)))) return;
      tweens_.To(picture, 1.7f, 1.f, 0.5, [&picture](float scale) { picture.SetScale(scale); }).Unscaled();
    });
  }
  // For a parallel one: whatever else goes on comes first, and what covers the target's layer covers the arrow.
  engine::Canvas& PointAt(foundation::IDisposer& until, const ScreenPart& target, ArrowSize size, engine::SortingLayer layer) {
    engine::Canvas& arrow = Make(until, target, size);
    arrow.SetLayer(layer);
    CombineUsingOr(state_.IsSerialTutorialActive(), state_.Blocker().IsBlocking()).Subscribe(arrow, [&arrow](bool isHidden) {
      arrow.SetVisible(!isHidden);
    });
    return arrow;
  }

 private:
  static constexpr float EdgeWidth = 140;

  engine::Canvas& Make(foundation::IDisposer& until, const ScreenPart& target, ArrowSize size) {
    auto& canvas = interface_.Make<engine::Canvas>("tutorial_arrow", until);
    canvas.SetState("small", size == ArrowSize::Small);
    canvas.Get("arrow").Follow(canvas, [this, target, size, &picture = canvas.Get("picture")]() -> std::optional<glm::vec2> {
      const std::optional<engine::Rect> part = target();
      if (!part) return std::nullopt;
      // Below the middle of a room, where it hides less of what stands there; a button stays readable below the arrow.
      const glm::vec2 place(part->Centre().x, part->Y + part->Height * (size == ArrowSize::Large ? 0.65f : 0.2f));
      if (engine::Rect{0, 0, interface_.Size().x, interface_.Size().y}.Contains(place)) {
        picture.SetRotation(0);
        return place;
      }
      // Out of sight: from the edge it shows the way.
      const glm::vec2 edge = glm::clamp(place, glm::vec2(EdgeWidth), interface_.Size() - EdgeWidth), way = place - edge;
      picture.SetRotation(glm::degrees(std::atan2(-way.x, way.y)));
      return edge;
    });

    const auto& [slow, fast, ease, height] = config_;
    const auto raise = [&bob = canvas.Get("bob")](float by) { bob.SetOffset({0, -by}); };
    tweens_.Begin(canvas)
        .To(0.f, height, slow, raise, ease)
        .To(height, 0.f, fast, raise, ease)
        .To(0.f, height, fast, raise, ease)
        .To(height, 0.f, fast, raise, ease)
        .Loop()
        .Unscaled();
    return canvas;
  }

  const TutorialArrowConfig& config_;
  engine::Interface& interface_;
  engine::InputRouter& input_;
  engine::Tweens& tweens_;
  TutorialInputBlocker& blocker_;
  TutorialStateModel& state_;
};

}  // namespace tutorials
