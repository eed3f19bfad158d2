// Measures how long each city takes to load: first the contexts are installed, then their objects are initialised.
#pragma once

#include <string>
#include <vector>

#include "foundation/Clock.h"
#include "foundation/Logger.h"

namespace debug {

class LoadingTimeProfiler final {
 public:
  LoadingTimeProfiler(foundation::IClock& clock, foundation::ILogger& logger);

  void TrackLoadingTime(const std::string& levelId);
  void OnInitStart();
  void OnInitEnd();
  // A line for each level, for a spreadsheet.
  std::string ToCsvString() const;

 private:
  struct LoadingTimeItem {
    std::string LevelId;
    foundation::Ticks StartedAt{0}, InitStartedAt{0};
    double TotalSeconds = 0, InstallSeconds = 0, InitSeconds = 0;
  };

  foundation::IClock& clock_;
  foundation::ILogger& logger_;
  std::vector<LoadingTimeItem> items_;  // the last one is the current level
};

}  // namespace debug
