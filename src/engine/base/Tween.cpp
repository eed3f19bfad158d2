#include "engine/base/Tween.h"

#include <algorithm>
#include <memory>
#include <stdexcept>

namespace engine {

using foundation::FrameTimeData;
using foundation::FromSeconds;
using foundation::Ticks;
using foundation::ToSeconds;

Tween& Tweens::Begin(foundation::IDisposer& owner) {
  auto& tween = *new Tween(time_, logger_);  // freed by Dispose()
  owner.Add(tween);
  tween.Begin();
  return tween;
}

Tween& Tween::AddStep(Ticks start, double seconds, std::function<void(float share)> apply, bool onlyForward) {
  if (started_) throw std::logic_error("A tween takes its steps before it starts");
  const Ticks length = std::clamp(FromSeconds(seconds), Ticks{0}, Ticks(std::chrono::years(1)));
  length_ = std::max(length_, start + length);
  steps_.push_back({start, length, std::move(apply), onlyForward});
  return *this;
}

Tween& Tween::Wait(double seconds) {
  return AddStep(length_, seconds, [](float) {});
}

Tween& Tween::Call(std::function<void()> action) {
  return AddStep(
      length_, 0, [action = std::move(action)](float) { action(); }, true);
}

Tween& Tween::OnComplete(std::function<void()> action) {
  if (started_) throw std::logic_error("A tween takes its completions before it starts");
  completions_.push_back(std::move(action));
  return *this;
}

void Tween::Begin() {
  time_.OnUpdate().Subscribe(listening_, [this](const FrameTimeData& frame) { Advance(frame.Of(timeType_).Delta); });
}

void Tween::Complete() {
  if (finished_ || IsDisposed()) return;
  started_ = true;
  if (MoveTo(length_)) Finish();
}

void Tween::Dispose() {
  if (IsDisposed()) return;
  if (completeOnDispose_) Complete();
  if (IsDisposed()) return;
  foundation::FreeLater(std::unique_ptr<foundation::Disposable>(this));
  Disposer::Dispose();
}

void Tween::Advance(Ticks by) {
  started_ = true;
  position_ += by;
  while (position_ >= length_) {
    if (!MoveTo(length_)) return;
    if (++round_ == rounds_) return Finish();
    BeginRound();
    if (length_ == Ticks{0}) return;  // loops once a frame
    position_ -= length_;
  }
  MoveTo(position_);
}

// Returns false if a step has ended the tween.
bool Tween::MoveTo(Ticks position) {
  const bool back = backAndForth_ && round_ % 2 == 1;
  if (back) position = length_ - position;
  for (std::size_t i = 0; i < steps_.size(); ++i) {
    Step& step = steps_[back ? steps_.size() - 1 - i : i];
    const Ticks since = position - step.start;
    const bool reached = back ? since < step.length : since > Ticks{0} || (since == Ticks{0} && step.length == Ticks{0});
    if (step.passed || !reached) continue;
    const double share = step.length > Ticks{0} ? std::clamp(ToSeconds(since) / ToSeconds(step.length), 0.0, 1.0) : back ? 0 : 1;
    step.passed = share == (back ? 0 : 1);
    if (back && step.onlyForward) continue;
    logger_.Guard("A step of a tween", [&] { step.apply(static_cast<float>(share)); });  // a failed step must not stop the tween
    if (IsDisposed()) return false;
  }
  return true;
}

void Tween::BeginRound() {
  for (Step& step : steps_) step.passed = false;
}

void Tween::Finish() {
  finished_ = true;
  listening_.Reset();
  for (const auto& completion : completions_) {
    logger_.Guard("The completion of a tween", completion);
    if (IsDisposed()) return;
  }
  Dispose();
}

}  // namespace engine
