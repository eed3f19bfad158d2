// Easing curves: they turn the elapsed share of the time, 0 to 1, into the share of the movement. Some overshoot on the way.
#pragma once

#include <functional>
#include <type_traits>
#include <utility>

namespace engine {

// Linear, then ten shapes, each as In, Out and InOut. Apply() relies on this order.
enum class Ease {
  Linear,
  InSine,
  OutSine,
  InOutSine,
  InQuad,
  OutQuad,
  InOutQuad,
  InCubic,
  OutCubic,
  InOutCubic,
  InQuart,
  OutQuart,
  InOutQuart,
  InQuint,
  OutQuint,
  InOutQuint,
  InExpo,
  OutExpo,
  InOutExpo,
  InCirc,
  OutCirc,
  InOutCirc,
  InElastic,
  OutElastic,
  InOutElastic,
  InBack,
  OutBack,
  InOutBack,
  InBounce,
  OutBounce,
  InOutBounce,
  Punch  // swings out towards 1 and comes to rest at 0
};

float Apply(Ease ease, float share);

// One of the eases, or a function of the elapsed share.
class Curve {
 public:
  Curve(Ease ease) : ease_(ease) {}  // NOLINT(google-explicit-constructor)
  template <class F>
  requires std::is_invocable_r_v<float, F&, float> Curve(F function)  // NOLINT(google-explicit-constructor)
      : function_(std::move(function)) {}
  float operator()(float share) const { return function_ ? function_(share) : Apply(ease_, share); }

 private:
  Ease ease_ = Ease::Linear;
  std::function<float(float)> function_;
};

}  // namespace engine
