// Measures the frames per second during the last minute.
#pragma once

#include <array>

#include "foundation/FrameTime.h"

namespace debug {

class FpsProfiler final {
 public:
  FpsProfiler(foundation::IFrameTimeProvider& time, foundation::IDisposer& disposer);

  int CurrentFps() const { return current_; }
  int MinFps() const { return min_; }
  int MaxFps() const { return max_; }
  int AverageFps() const { return average_; }

 private:
  void Count(foundation::Ticks now);
  void Store(int fps);

  foundation::Ticks lastMeasurement_{0};
  int frames_ = 0;
  std::array<int, 181> buffer_{};  // overwrites the oldest; 0 if not measured yet
  std::size_t next_ = 0;
  int current_ = 0, min_ = 0, max_ = 0, average_ = 0;
};

}  // namespace debug
