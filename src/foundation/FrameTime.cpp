#include "foundation/FrameTime.h"

#include <algorithm>
#include <cmath>

namespace foundation {

FrameTimeProvider::FrameTimeProvider(IClock& clock, IDispatcher& dispatcher, IDisposer& disposer)
    : clock_(clock), elapsed_(clock.Elapsed()), utc_(clock.UtcNow()) {
  dispatcher.EveryUpdate().Subscribe(disposer, [this] { update_.Publish(frame_); });
}

int FrameTimeProvider::BeginFrame() {
  const Ticks elapsed = clock_.Elapsed();
  const DateTime utc = clock_.UtcNow();
  const Ticks unscaled = std::min(elapsed - elapsed_, LongestFrame);
  const Ticks scaled{ToInt64(std::round(static_cast<double>(unscaled.count()) * timeScale_))};

  frame_.Of(FrameTimeType::ScaledTime).Advance(scaled);
  frame_.Of(FrameTimeType::UnscaledTime).Advance(unscaled);
  frame_.Of(FrameTimeType::RealTime) = {elapsed, utc - utc_};
  elapsed_ = elapsed;
  utc_ = utc;

  fixedTime_ += scaled;
  const auto steps = fixedTime_ / fixedStep_;
  fixedTime_ -= steps * fixedStep_;
  return static_cast<int>(steps);
}

}  // namespace foundation
