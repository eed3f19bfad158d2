// What every event says besides what has happened: which game it is, on which device, and who plays.
#pragma once

#include <optional>

#include "analytics/records/EventDto.h"
#include "app/Interfaces.h"
#include "engine/Forward.h"
#include "engine/program/Device.h"
#include "engine/program/PreferenceStore.h"
#include "foundation/Localization.h"
#include "foundation/Scheduler.h"
#include "platform/Interfaces.h"

namespace analytics {

class PlayerFacts;

// Kept on this device from its first start on.
struct InstallationKeys {
  static constexpr const char* Version = "DataPlatform.Installation.AppBuildNumber";
  static constexpr const char* Time = "DataPlatform.Installation.Time";
  static constexpr const char* CountryCode = "DataPlatform.Installation.CountryCode";                // the first one known
  static constexpr const char* CurrentCountryCode = "DataPlatform.Installation.CurrentCountryCode";  // the latest
  static constexpr const char* LastCountryCodeUpdateTime = "DataPlatform.Installation.LastCountryCodeUpdateTime";
  static constexpr const char* SequenceNumber = "DataPlatform.Event.LastSequenceNumber";  // of the next event
};
std::optional<foundation::DateTime> GetTime(const engine::PreferenceStore& preferences, const char* key);

class EventFacts {
 public:
  EventFacts(const PlayerFacts& player, engine::PreferenceStore& preferences, const app::IBuildInfoProvider& build,
             const app::INetworkConnectionProvider& network, const foundation::ILocalizationService& texts,
             platform::IDeviceIdProvider& deviceId, const engine::Window* window, const foundation::IUnscaledScheduler& scheduler);

  EventDto Describe() const;  // as things stand now
  int TakeSequenceNumber();

  // Without these nobody can tell where an event came from, so it isn't sent.
  static bool HasEssential(const EventDto& event);
  // Fills in those that weren't known when it happened.
  static void AddEssential(EventDto& event, const EventDto& now);

 private:
  const PlayerFacts& player_;
  engine::PreferenceStore& preferences_;
  const app::IBuildInfoProvider& build_;
  const app::INetworkConnectionProvider& network_;
  const foundation::ILocalizationService& texts_;
  platform::IDeviceIdProvider& deviceId_;
  const engine::Window* const window_;
  const foundation::IUnscaledScheduler& scheduler_;
  const engine::Device device_ = engine::DescribeDevice();
};

}  // namespace analytics
