// The pause before an event is sent again. It grows with each failure.
#pragma once

#include <algorithm>
#include <cmath>
#include <map>
#include <optional>
#include <stdexcept>
#include <string>

#include "analytics/records/DataPlatformConfig.h"
#include "foundation/Find.h"
#include "foundation/Time.h"

namespace analytics {

class RetryPolicy {
 public:
  explicit RetryPolicy(const DataPlatformConfig& config) : config_(config) {
    if (config.DefaultRetryMinimumBackoff < 0 || config.DefaultRetryMaximumBackoff < 0)
      throw std::runtime_error("DataPlatformConfig.json: the retry backoffs must not be negative");
    const double spread = config.DefaultRetryMaximumBackoff - config.DefaultRetryMinimumBackoff;
    if (spread > 0 && config.MaximumRetryCount >= 1) factor_ = std::log(spread) / std::log(config.MaximumRetryCount);
  }

  void CountFailure(const std::string& eventId) { ++failures_[eventId]; }
  // Only a success resets the count. An event with too many failures is sent once each time, without retries.
  void Reset(const std::string& eventId) { failures_.erase(eventId); }

  // Empty after too many failures, or if too little time is left.
  std::optional<foundation::Ticks> GetNextRetryInterval(const std::string& eventId, foundation::Ticks timeLeft) const {
    const int* const counted = foundation::FindOrNull(failures_, eventId);
    const int failures = counted ? *counted : 0;
    if (failures >= config_.MaximumRetryCount) return std::nullopt;
    const foundation::Ticks interval = std::chrono::seconds(config_.DefaultRetryMinimumBackoff) +
                                       std::chrono::milliseconds(foundation::ToInt64(std::pow(factor_, failures) * 1000));
    if (timeLeft < std::max<foundation::Ticks>(interval, std::chrono::seconds(config_.TimerToleranceSeconds))) return std::nullopt;
    return interval;
  }

 private:
  const DataPlatformConfig& config_;
  double factor_ = 0;
  std::map<std::string, int> failures_;  // by event
};

}  // namespace analytics
