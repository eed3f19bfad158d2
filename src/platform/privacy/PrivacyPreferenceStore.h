#pragma once

#include "engine/program/PreferenceStore.h"
#include "foundation/Context.h"
#include "foundation/ReactiveProperty.h"
#include "platform/Interfaces.h"

namespace platform {

class PrivacyPreferenceStore final : public foundation::Implements<IPrivacyPreferenceStore> {
 public:
  static constexpr const char* ConsentKey = "GdprConsentProvided";

  explicit PrivacyPreferenceStore(engine::PreferenceStore& store) : store_(store), consent_(store.Get(ConsentKey, 0) > 0) {}

  const foundation::ReactiveProperty<bool>& GdprConsentProvided() const override { return consent_; }
  void SetGdprConsentProvided(bool provided) override {
    store_.Set(ConsentKey, provided ? 1 : 0);
    consent_.Set(provided);
  }
  std::string AdvertisingId() const override { return Text("AdvertisingId"); }
  void SetAdvertisingId(const std::string& id) override { Keep("AdvertisingId", id); }
  std::string Organic() const override { return Text("Metadata.Organic"); }
  void SetOrganic(const std::string& status) override { Keep("Metadata.Organic", status); }
  std::string PushNotificationCache() const override { return Text("PushNotifications.ScheduleCache"); }
  void SetPushNotificationCache(const std::string& json) override { Keep("PushNotifications.ScheduleCache", json); }
  std::string InterruptedAdDetails() const override { return Text("InterruptedAdDetails"); }
  void SetInterruptedAdDetails(const std::string& json) override { Keep("InterruptedAdDetails", json); }

 private:
  std::string Text(const char* key) const { return store_.Get(key, std::string()); }
  void Keep(const char* key, const std::string& text) {
    if (text.empty())
      store_.DeleteKey(key);
    else
      store_.Set(key, text);
  }

  engine::PreferenceStore& store_;
  foundation::ReactiveProperty<bool> consent_;
};

}  // namespace platform
