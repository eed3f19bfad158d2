#pragma once

#include <string>
#include <string_view>

#include "foundation/Fields.h"

namespace analytics {

struct DataPlatformConfig {
  static constexpr std::string_view File = "DataPlatformConfig";
  std::string ReleaseUrl, DebugUrl;  // answer with the address for events
  std::string CountryUrl;            // answers with the player's country
  std::string IpStackAccessKey;
  int TimerToleranceSeconds;
  int MaximumRetryCount;
  int MetadataCheckIntervalSeconds;
  int DefaultRetryMinimumBackoff, DefaultRetryMaximumBackoff;  // seconds
  std::string EventCacheFileName;
  FIELDS(ReleaseUrl, DebugUrl, CountryUrl, IpStackAccessKey, TimerToleranceSeconds, MaximumRetryCount, MetadataCheckIntervalSeconds,
         DefaultRetryMinimumBackoff, DefaultRetryMaximumBackoff, EventCacheFileName)
};

}  // namespace analytics
