#pragma once

#include "debug/FpsProfiler.h"
#include "debug/LoadingTimeProfiler.h"
#include "engine/program/DebugOverlay.h"

namespace debug {

class PerformancePage final : public foundation::Implements<engine::IDebugPage> {
 public:
  PerformancePage(const FpsProfiler& fps, const LoadingTimeProfiler& loadingTimes, engine::IClipboard* clipboard)
      : fps_(fps), loadingTimes_(loadingTimes), clipboard_(clipboard) {}

  std::string Name() const override { return "Performance"; }
  void Draw() override;
  void DrawOverGame() override;  // the frame rate

 private:
  const FpsProfiler& fps_;
  const LoadingTimeProfiler& loadingTimes_;
  engine::IClipboard* const clipboard_;
};

}  // namespace debug
