#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "foundation/Fields.h"
#include "foundation/SerializableTime.h"
#include "foundation/json/JsonText.h"

namespace analytics {

// An event with all that was known about the game, the player and the device. It is stored and sent in this form. The server defines names
// and order.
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
  foundation::SerializableDateTime SentEventTimeUtc;  // the minimum until it is sent
  bool HasNetworkConnectivity = false;
  int AmountOfSentRetries = 0;
  std::optional<foundation::SerializableDateTime> CurrentSessionStartClientTimeUtc;

  FIELDS(EventId, EventVersion, EventName, AppVersionCurrent, BundleIdentifier, CurrentCountryCode, CountryCode, DeviceLanguage,
         GameLanguage, DeviceModel, DeviceResolution, DeviceId, PlayFabId, VelmoraId, SavegameId, GooglePlayId, AppleGameCenterId,
         FacebookId, OperatingSystem, OperatingSystemVersion, RamSizeMegabytes, AppId, CurrentClientTimeUtc, CurrentClientTimeZone,
         OrganicAttribution, SequenceNumber, AppVersionAtInstall, AppVersionAtFirstInstall, InstallationClientTimeUtc,
         InstallationClientTimeFirstUtc, BuildHash, OnWifi, Payload, AttributionId, MobileAdvertiserId, Progress, ABTestMetadata,
         TechnicalHealth, SentEventTimeUtc, HasNetworkConnectivity, AmountOfSentRetries, CurrentSessionStartClientTimeUtc)
};

std::string ToLine(const EventDto& event);

}  // namespace analytics
