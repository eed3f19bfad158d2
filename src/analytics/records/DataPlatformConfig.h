#pragma once

#include <string>
#include <string_view>

#include "foundation/Fields.h"

namespace analytics {

struct DataPlatformConfig {
  static constexpr std::string_view File = "DataPlatformConfig";
  std::string ReleaseUrl, DebugUrl;  // that say where events go
  std::string CountryUrl;            // that knows the country of whoever asks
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
