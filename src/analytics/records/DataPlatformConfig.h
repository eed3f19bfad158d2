#pragma once

#include <string>
#include <string_view>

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
  static void Fields(auto& record, auto&& field) {
    field("ReleaseUrl", record.ReleaseUrl);
    field("DebugUrl", record.DebugUrl);
    field("CountryUrl", record.CountryUrl);
    field("IpStackAccessKey", record.IpStackAccessKey);
    field("TimerToleranceSeconds", record.TimerToleranceSeconds);
    field("MaximumRetryCount", record.MaximumRetryCount);
    field("MetadataCheckIntervalSeconds", record.MetadataCheckIntervalSeconds);
    field("DefaultRetryMinimumBackoff", record.DefaultRetryMinimumBackoff);
    field("DefaultRetryMaximumBackoff", record.DefaultRetryMaximumBackoff);
    field("EventCacheFileName", record.EventCacheFileName);
  }
};

}  // namespace analytics
