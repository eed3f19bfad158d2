// The facts that every event contains: game, device and player.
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

// Stored on this device since the first start.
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

  EventDto Describe() const;  // as of now
  int TakeSequenceNumber();

  // An event without the essential facts can't be assigned to a game and a player, so it isn't sent.
  static bool HasEssential(const EventDto& event);
  // Adds essential facts that weren't known when the event happened.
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
