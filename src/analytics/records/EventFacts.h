// What every event says besides what has happened: which game, whose, on which device, and how far he is.
#pragma once

#include <string>
#include <vector>

#include "analytics/records/EventDto.h"
#include "app/Interfaces.h"
#include "app/Types.h"
#include "backend/AccountInterfaces.h"
#include "economy/Interfaces.h"
#include "engine/program/Device.h"
#include "engine/program/PreferenceStore.h"
#include "foundation/Localization.h"
#include "foundation/Scheduler.h"
#include "items/Interfaces.h"
#include "platform/Interfaces.h"
#include "savegame/Interfaces.h"

namespace engine {
class Window;
}

namespace analytics {

struct AbTestMetadata;
class AttributionService;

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
  EventFacts(engine::PreferenceStore& preferences, const app::IPreferenceStore& settings, const platform::IPrivacyPreferenceStore& privacy,
             const app::IBuildInfoProvider& build, const app::AppConfig& app, const app::INetworkConnectionProvider& network,
             const foundation::ILocalizationService& texts, backend::IDeviceIdProvider& device, const backend::IPlayFabIdStorage& login,
             const backend::IVelmoraIdStorage& account, const AttributionService& attribution, const AbTestMetadata& abTest,
             const savegame::ISavegameProvider& savegame, const items::IGameItemData& items,
             const economy::IPermanentIncomeBoostData& boosts, const economy::IIdleItemExtensionData& extensions,
             const engine::Window* window, const foundation::IUnscaledScheduler& scheduler);

  EventDto Describe() const;  // as things stand now
  int TakeSequenceNumber();

  // Without these nobody can tell where an event came from, so it isn't sent.
  static bool HasEssential(const EventDto& event);
  // Fills in those that weren't known when it happened.
  static void AddEssential(EventDto& event, const EventDto& now);

 private:
  foundation::Json DescribeProgress() const;

  engine::PreferenceStore& preferences_;
  const app::IPreferenceStore& settings_;
  const platform::IPrivacyPreferenceStore& privacy_;
  const app::IBuildInfoProvider& build_;
  const app::AppConfig& app_;
  const app::INetworkConnectionProvider& network_;
  const foundation::ILocalizationService& texts_;
  backend::IDeviceIdProvider& deviceId_;
  const backend::IPlayFabIdStorage& login_;
  const backend::IVelmoraIdStorage& account_;
  const AttributionService& attribution_;
  const AbTestMetadata& abTest_;
  const savegame::ISavegameProvider& savegame_;
  const items::IGameItemData& items_;
  const economy::IPermanentIncomeBoostData& boosts_;
  const economy::IIdleItemExtensionData& extensions_;
  const engine::Window* const window_;
  const foundation::IUnscaledScheduler& scheduler_;
  const engine::Device device_ = engine::DescribeDevice();
};

}  // namespace analytics
