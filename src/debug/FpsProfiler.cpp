#include "debug/FpsProfiler.h"

#include <algorithm>
#include <cmath>

namespace debug {

FpsProfiler::FpsProfiler(foundation::IFrameTimeProvider& time, foundation::IDisposer& disposer) {
  time.OnUpdate().Subscribe(disposer,
                            [this](const foundation::FrameTimeData& frame) { Count(frame.Of(foundation::FrameTimeType::RealTime).Now); });
}

void FpsProfiler::Count(foundation::Ticks now) {
  constexpr foundation::Ticks UpdateFrequency = std::chrono::milliseconds(330);
  ++frames_;
  if (now - lastMeasurement_ < UpdateFrequency) return;
  Store(static_cast<int>(std::nearbyint(frames_ / foundation::ToSeconds(now - lastMeasurement_))));
  frames_ = 0;
  lastMeasurement_ = now;
}

void FpsProfiler::Store(int fps) {
  buffer_[next_] = current_ = fps;
  next_ = (next_ + 1) % buffer_.size();
  int count = 0, sum = 0;
  min_ = max_ = 0;
  for (const int measured : buffer_) {
    if (measured == 0) continue;
    min_ = count == 0 ? measured : std::min(min_, measured);
    max_ = std::max(max_, measured);
    sum += measured;
    ++count;
  }
  average_ = count == 0 ? 0 : static_cast<int>(std::nearbyint(static_cast<double>(sum) / count));
}

}  // namespace debug
