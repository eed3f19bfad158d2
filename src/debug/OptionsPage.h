// Draws the options of the innermost context. The options of a city end with it.
#pragma once

#include "debug/AppOptions.h"
#include "debug/FpsProfiler.h"
#include "debug/OptionsList.h"
#include "engine/program/DebugOverlay.h"
#include "foundation/Context.h"
#include "foundation/Logger.h"
#include "foundation/Ref.h"

namespace debug {

class OptionsPage final : public foundation::Implements<engine::IDebugPage> {
 public:
  OptionsPage(const std::function<foundation::Context&()>& findInnermost, const FpsProfiler& fps, const PerformanceOptions& performance,
              engine::Interface& interface, foundation::ILogger& logger)
      : findInnermost_(findInnermost), fps_(fps), performance_(performance), interface_(interface), logger_(logger) {}

  std::string Name() const override { return "Options"; }
  void Draw() override;
  void DrawOverGame() override;

 private:
  const OptionsList& FindOptions();

  const std::function<foundation::Context&()> findInnermost_;
  const FpsProfiler& fps_;
  const PerformanceOptions& performance_;
  engine::Interface& interface_;
  foundation::ILogger& logger_;
  foundation::Ref<foundation::Context> around_, list_;  // the list is in a child context of the innermost one
  std::size_t mostCategories_ = 0;
  float end_ = 0;  // length of the page with all options
};

}  // namespace debug
