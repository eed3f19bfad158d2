#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "foundation/SerializableTime.h"
#include "foundation/json/JsonText.h"

namespace analytics {

// Something that has happened, with all that was known about game, player and device then: a line of the file, and what is sent.
// Names and order are those of the server.
struct EventDto {
  static constexpr bool IgnoresOthers = true;  // other versions of the game may have written the file
  std::string EventId;
  int EventVersion = 3;
  std::string EventName;
  std::string AppVersionCurrent, BundleIdentifier;
  std::string CurrentCountryCode, CountryCode;
  std::string DeviceLanguage, GameLanguage;
  std::string DeviceModel, DeviceResolution, DeviceId;
  std::string PlayFabId, VelmoraId, SavegameId, GooglePlayId, AppleGameCenterId, FacebookId;
  std::string OperatingSystem, OperatingSystemVersion;
  std::int64_t RamSizeMegabytes = 0;
  std::string AppId;
  foundation::SerializableDateTime CurrentClientTimeUtc;
  std::string CurrentClientTimeZone;
  std::optional<bool> OrganicAttribution;
  std::optional<int> SequenceNumber;
  std::string AppVersionAtInstall;
  std::optional<std::string> AppVersionAtFirstInstall;
  std::optional<foundation::SerializableDateTime> InstallationClientTimeUtc, InstallationClientTimeFirstUtc;
  std::string BuildHash;
  bool OnWifi = false;
  foundation::Json Payload;
  std::string AttributionId, MobileAdvertiserId;
  foundation::Json Progress, ABTestMetadata, TechnicalHealth;
  foundation::SerializableDateTime SentEventTimeUtc;  // the earliest moment until it is sent
  bool HasNetworkConnectivity = false;
  int AmountOfSentRetries = 0;
  std::optional<foundation::SerializableDateTime> CurrentSessionStartClientTimeUtc;

  static void Fields(auto& record, auto&& field) {
    field("EventId", record.EventId);
    field("EventVersion", record.EventVersion);
    field("EventName", record.EventName);
    field("AppVersionCurrent", record.AppVersionCurrent);
    field("BundleIdentifier", record.BundleIdentifier);
    field("CurrentCountryCode", record.CurrentCountryCode);
    field("CountryCode", record.CountryCode);
    field("DeviceLanguage", record.DeviceLanguage);
    field("GameLanguage", record.GameLanguage);
    field("DeviceModel", record.DeviceModel);
    field("DeviceResolution", record.DeviceResolution);
    field("DeviceId", record.DeviceId);
    field("PlayFabId", record.PlayFabId);
    field("VelmoraId", record.VelmoraId);
    field("SavegameId", record.SavegameId);
    field("GooglePlayId", record.GooglePlayId);
    field("AppleGameCenterId", record.AppleGameCenterId);
    field("FacebookId", record.FacebookId);
    field("OperatingSystem", record.OperatingSystem);
    field("OperatingSystemVersion", record.OperatingSystemVersion);
    field("RamSizeMegabytes", record.RamSizeMegabytes);
    field("AppId", record.AppId);
    field("CurrentClientTimeUtc", record.CurrentClientTimeUtc);
    field("CurrentClientTimeZone", record.CurrentClientTimeZone);
    field("OrganicAttribution", record.OrganicAttribution);
    field("SequenceNumber", record.SequenceNumber);
    field("AppVersionAtInstall", record.AppVersionAtInstall);
    field("AppVersionAtFirstInstall", record.AppVersionAtFirstInstall);
    field("InstallationClientTimeUtc", record.InstallationClientTimeUtc);
    field("InstallationClientTimeFirstUtc", record.InstallationClientTimeFirstUtc);
    field("BuildHash", record.BuildHash);
    field("OnWifi", record.OnWifi);
    field("Payload", record.Payload);
    field("AttributionId", record.AttributionId);
    field("MobileAdvertiserId", record.MobileAdvertiserId);
    field("Progress", record.Progress);
    field("ABTestMetadata", record.ABTestMetadata);
    field("TechnicalHealth", record.TechnicalHealth);
    field("SentEventTimeUtc", record.SentEventTimeUtc);
    field("HasNetworkConnectivity", record.HasNetworkConnectivity);
    field("AmountOfSentRetries", record.AmountOfSentRetries);
    field("CurrentSessionStartClientTimeUtc", record.CurrentSessionStartClientTimeUtc);
  }
};

std::string ToLine(const EventDto& event);

}  // namespace analytics
