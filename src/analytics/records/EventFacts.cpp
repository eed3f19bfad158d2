#include "analytics/records/EventFacts.h"

#include <fmt/format.h>

#include <algorithm>

#include "analytics/abtests/AbTestModel.h"
#include "analytics/records/AttributionService.h"
#include "engine/program/Window.h"
#include "foundation/Instant.h"
#include "savegame/Types.h"

namespace analytics {
namespace {

constexpr std::string EventDto::*Essential[] = {
    &EventDto::AttributionId, &EventDto::PlayFabId,          &EventDto::AppVersionCurrent,
    &EventDto::DeviceId,      &EventDto::BundleIdentifier,   &EventDto::OperatingSystem,
    &EventDto::CountryCode,   &EventDto::CurrentCountryCode, &EventDto::AppVersionAtInstall,
};

}  // namespace

std::optional<foundation::DateTime> GetTime(const engine::PreferenceStore& preferences, const char* key) {
  const auto time = foundation::ParseDateTime(preferences.Get(key, std::string()));
  return time ? std::optional(time->Time()) : std::nullopt;
}

EventFacts::EventFacts(engine::PreferenceStore& preferences, const app::IPreferenceStore& settings,
                       const platform::IPrivacyPreferenceStore& privacy, const app::IBuildInfoProvider& build, const app::AppConfig& app,
                       const app::INetworkConnectionProvider& network, const foundation::ILocalizationService& texts,
                       backend::IDeviceIdProvider& device, const backend::IPlayFabIdStorage& login,
                       const backend::IVelmoraIdStorage& account, const AttributionService& attribution, const AbTestMetadata& abTest,
                       const savegame::ISavegameProvider& savegame, const items::IGameItemData& items,
                       const economy::IPermanentIncomeBoostData& boosts, const economy::IIdleItemExtensionData& extensions,
                       const engine::Window* window, const foundation::IUnscaledScheduler& scheduler)
    : preferences_(preferences),
      settings_(settings),
      privacy_(privacy),
      build_(build),
      app_(app),
      network_(network),
      texts_(texts),
      deviceId_(device),
      login_(login),
      account_(account),
      attribution_(attribution),
      abTest_(abTest),
      savegame_(savegame),
      items_(items),
      boosts_(boosts),
      extensions_(extensions),
      window_(window),
      scheduler_(scheduler) {
  if (preferences.Get(InstallationKeys::Version, std::string()).empty()) preferences.Set(InstallationKeys::Version, build.Version());
  if (!GetTime(preferences, InstallationKeys::Time))
    preferences.Set(InstallationKeys::Time, foundation::ToRoundTripText(scheduler.UtcNow()));
}

int EventFacts::TakeSequenceNumber() {
  const int number = preferences_.Get(InstallationKeys::SequenceNumber, 0);
  preferences_.Set(InstallationKeys::SequenceNumber, number + 1);  // saved with the event
  return number;
}

EventDto EventFacts::Describe() const {
  const auto stored = [this](const char* key) { return preferences_.Get(key, std::string()); };
  const foundation::Ref<const savegame::Savegame> savegame = savegame_.Savegame().Value();

  EventDto facts;
  facts.AppVersionCurrent = build_.Version();
  facts.BundleIdentifier = build_.BundleIdentifier();
  facts.AppId = app_.AppStoreId();
  facts.DeviceLanguage = engine::DeviceLanguage();
  facts.GameLanguage = texts_.CurrentLanguageCode().Value();
  facts.DeviceModel = device_.Model;
  if (window_) facts.DeviceResolution = fmt::format("{}x{}", window_->Size().x, window_->Size().y);
  facts.DeviceId = deviceId_.GetDeviceId();
  facts.OperatingSystem = device_.OperatingSystem;
  facts.OperatingSystemVersion = device_.OperatingSystemVersion;
  facts.RamSizeMegabytes = device_.RamSizeMb;
  facts.CurrentClientTimeUtc = scheduler_.UtcNow();
  facts.CurrentClientTimeZone = engine::DeviceTimeZone();
  facts.OnWifi = network_.NetworkState().Value() == engine::NetworkReachability::ReachableViaLocalAreaNetwork;

  facts.SavegameId = settings_.SavegameId();
  facts.VelmoraId = account_.Get();
  if (savegame) facts.PlayFabId = savegame->Data.OccursOnceSavegame.ShouldUseSavegameIdInsteadOfPlayFabId ? facts.SavegameId : login_.Get();
  facts.MobileAdvertiserId = privacy_.AdvertisingId();
  facts.OrganicAttribution = attribution_.Organic();
  facts.AttributionId = attribution_.Id();

  facts.AppVersionAtInstall = stored(InstallationKeys::Version);
  facts.InstallationClientTimeUtc = GetTime(preferences_, InstallationKeys::Time);
  facts.CountryCode = stored(InstallationKeys::CountryCode);
  facts.CurrentCountryCode = stored(InstallationKeys::CurrentCountryCode);

  facts.Progress = DescribeProgress();
  facts.ABTestMetadata = abTest_.Current;
  return facts;
}

foundation::Json EventFacts::DescribeProgress() const {
  using items::GameItemType;
  const foundation::Ref<const savegame::Savegame> savegame = savegame_.Savegame().Value();
  if (!savegame) return nullptr;
  const savegame::SavegameData& data = savegame->Data;

  foundation::Json offers = foundation::Json::object();
  for (const int id : items_.ItemIds()) {
    const int subType = items_.GetItemSubType(id);
    std::string name;
    if (items_.GetItemType(id) == GameItemType::NoAds) {
      name = "HasNoAdsOffer";
    } else if (items_.GetItemType(id) == GameItemType::PermanentIncomeBoost) {
      const double factor = boosts_.GetFactor(static_cast<economy::PermanentIncomeBoostType>(subType));
      name = fmt::format("HasPermanentIncomeBoostOffer{}", foundation::ToInt(factor * 100));
    } else if (items_.GetItemType(id) == GameItemType::IdleTimeExtension) {
      const double seconds = extensions_.GetExtensionTimeInSeconds(static_cast<economy::IdleTimeExtensionType>(subType));
      name = fmt::format("HasIdleExtensionOffer{}h", foundation::ToInt(seconds / 3600));
    } else {
      continue;
    }
    offers[name] = offers.value(name, false) || data.GameItemCollectionSavegame.GameItemSavegames.contains(id);
  }
  const auto& cities = data.CityCollectionSavegame;
  return {{"PlaytimeSeconds", data.SessionSavegame.OverallPlayTimeTicks / foundation::Ticks(std::chrono::seconds(1)).count()},
          {"PremiumCurrencyBalance", data.GemsSavegame.Gems},
          {"CurrentCity", static_cast<int>(cities.CurrentCityId)},
          {"HighestUnlockedCityId", cities.Cities.empty() ? 0 : static_cast<int>(std::prev(cities.Cities.end())->first)},
          {"PermanentOffers", std::move(offers)}};
}

bool EventFacts::HasEssential(const EventDto& event) {
  return std::ranges::none_of(Essential, [&event](auto fact) { return (event.*fact).empty(); });
}

void EventFacts::AddEssential(EventDto& event, const EventDto& now) {
  for (const auto fact : Essential)
    if ((event.*fact).empty()) event.*fact = now.*fact;
}

}  // namespace analytics
