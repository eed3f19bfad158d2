// Looks up the player's country, at most every other day. Needs an address in the configuration and the player's consent.
#pragma once

#include "analytics/records/DataPlatformConfig.h"
#include "app/Interfaces.h"
#include "engine/program/HttpClient.h"
#include "engine/program/PreferenceStore.h"
#include "foundation/Context.h"
#include "foundation/Logger.h"
#include "foundation/Scheduler.h"
#include "foundation/Subject.h"
#include "platform/Interfaces.h"

namespace analytics {

class CountryLookup final : public foundation::Implements<foundation::IInitializable> {
 public:
  CountryLookup(const DataPlatformConfig& config, const platform::IPrivacyPreferenceStore& settings, engine::PreferenceStore& preferences,
                engine::IHttpClient& http, const foundation::IUnscaledScheduler& scheduler, foundation::ILogger& logger,
                foundation::IDisposer& disposer)
      : config_(config),
        settings_(settings),
        preferences_(preferences),
        http_(http),
        scheduler_(scheduler),
        logger_(logger),
        disposer_(disposer) {}

  void Initialize() override;
  const foundation::IObservable<foundation::Unit>& OnAnswered() const { return answered_; }

 private:
  void UpdateCountryCode();
  void RequestCountryCode();

  const DataPlatformConfig& config_;
  const platform::IPrivacyPreferenceStore& settings_;
  engine::PreferenceStore& preferences_;
  engine::IHttpClient& http_;
  const foundation::IUnscaledScheduler& scheduler_;
  foundation::ILogger& logger_;
  foundation::IDisposer& disposer_;
  foundation::Subject<> answered_;
};

}  // namespace analytics
