// Changes values gradually over time.
//
//   tweens.To(disposer, 0.f, 1.f, 0.15, [this](float alpha) { image_.SetAlpha(alpha); });
//   tweens.To(disposer, bubble.Scale(), 1.1f, 0.5, setScale, Ease::InOutCubic).BackAndForth().Loop();
//
//   Ref<Tween> fade = tweens.Begin(disposer)
//                         .To(0.f, 1.f, 0.15, setAlpha, Ease::OutSine)  // one step after the other
//                         .With(1.f, 2.f, 0.15, setScale)               // together with the step before
//                         .Wait(0.1)
//                         .Call([this] { ChangeScreen(); })
//                         .To(1.f, 0.f, 0.15, setAlpha, Ease::InSine)
//                         .OnComplete([this] { Hide(); })
//                         .Unscaled();
//   if (fade) fade->Complete();  // or Dispose, which leaves the values as they are
//
// A tween starts with the next update and ends with its owner. It is an owner itself: what is added to it ends with it, completed or not. A
// tween without length completes, too.
#pragma once

#include <functional>
#include <glm/ext/quaternion_common.hpp>
#include <glm/ext/quaternion_float.hpp>
#include <utility>
#include <vector>

#include "engine/base/Ease.h"
#include "engine/base/Geometry.h"
#include "foundation/Disposer.h"
#include "foundation/FrameTime.h"
#include "foundation/Logger.h"
#include "foundation/Ref.h"

namespace engine {

// The value at this share of the way. Curves that overshoot pass shares below 0 or above 1.
template <class T>
T Between(const T& from, const T& to, float share) {
  return share == 1 ? to : from + (to - from) * share;
}
inline Color Between(const Color& from, const Color& to, float share) { return Blend(from, to, share); }
inline glm::quat Between(const glm::quat& from, const glm::quat& to, float share) { return glm::slerp(from, to, share); }

class Tween final : public foundation::Disposer {
 public:
  // Adds a step. `set` is called with each value.
  template <class T, class Set>
  Tween& To(T from, T to, double seconds, Set set, Curve curve = Ease::OutQuad) {
    return AddStep(length_, seconds, Mover(from, to, std::move(set), std::move(curve)));
  }
  template <class T, class Set>
  Tween& With(T from, T to, double seconds, Set set, Curve curve = Ease::OutQuad) {
    return AddStep(steps_.empty() ? length_ : steps_.back().start, seconds, Mover(from, to, std::move(set), std::move(curve)));
  }
  Tween& Wait(double seconds);
  Tween& Call(std::function<void()> action);  // skipped on the way back

  // Options.
  Tween& Unscaled() { return Choose(timeType_, foundation::FrameTimeType::UnscaledTime); }  // runs on while the game's clock stands still
  Tween& Loop(int times = ForEver) { return Choose(rounds_, times); }                       // repeats all steps
  Tween& BackAndForth() { return Choose(backAndForth_, true); }                             // plays every second round backwards
  // If the tween is ended early, it still jumps to its end state and completes.
  Tween& CompleteOnDispose() { return Choose(completeOnDispose_, true); }
  Tween& OnComplete(std::function<void()> action);

  // Jumps to the end: runs the remaining steps, then the completion. A looping tween ends with the current round.
  void Complete();
  void Dispose() override;

 private:
  friend class Tweens;
  static constexpr int ForEver = 0;
  struct Step {
    foundation::Ticks start, length;
    std::function<void(float share)> apply;
    bool onlyForward;
    bool passed = false;
  };

  Tween(foundation::IFrameTimeProvider& time, foundation::ILogger& logger) : time_(time), logger_(logger) {}

  template <class T>
  Tween& Choose(T& setting, T value) {
    setting = value;
    return *this;
  }
  template <class T, class Set>
  static std::function<void(float)> Mover(T from, T to, Set set, Curve curve) {
    return [from, to, set = std::move(set), curve = std::move(curve)](float share) mutable { set(Between(from, to, curve(share))); };
  }
  Tween& AddStep(foundation::Ticks start, double seconds, std::function<void(float share)> apply, bool onlyForward = false);
  void Begin();
  void Advance(foundation::Ticks by);
  bool MoveTo(foundation::Ticks position);
  void BeginRound();
  void Finish();

  foundation::IFrameTimeProvider& time_;
  foundation::ILogger& logger_;
  foundation::CustomLifecycle listening_{*this};
  std::vector<Step> steps_;
  std::vector<std::function<void()>> completions_;
  foundation::FrameTimeType timeType_ = foundation::FrameTimeType::ScaledTime;
  foundation::Ticks length_{0};
  foundation::Ticks position_{0};  // in the current round
  int round_ = 0;
  int rounds_ = 1;
  bool backAndForth_ = false;
  bool completeOnDispose_ = false;
  bool started_ = false;
  bool finished_ = false;
};

class Tweens {
 public:
  Tweens(foundation::IFrameTimeProvider& time, foundation::ILogger& logger) : time_(time), logger_(logger) {}

  Tween& Begin(foundation::IDisposer& owner);
  template <class T, class Set>
  Tween& To(foundation::IDisposer& owner, T from, T to, double seconds, Set set, Curve curve = Ease::OutQuad) {
    return Begin(owner).To(from, to, seconds, std::move(set), std::move(curve));
  }

 private:
  foundation::IFrameTimeProvider& time_;
  foundation::ILogger& logger_;
};

}  // namespace engine
