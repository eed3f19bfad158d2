// Which advertisement has brought the player here, if any.
#pragma once

#include "app/ConfigTypes.h"
#include "app/Interfaces.h"
#include "backend/AccountInterfaces.h"
#include "foundation/Context.h"
#include "foundation/ReactiveExtensions.h"
#include "platform/Interfaces.h"

namespace analytics {

// Who knows it. This edition has nobody.
class IAttributionSdk {
 public:
  virtual ~IAttributionSdk() = default;
  virtual void Start(const std::string& appId, const std::string& deviceId) = 0;
  virtual std::string Id() const = 0;  // that it gave this device
  // "Organic" for whoever came by himself. The latest word is told to those who come later, too.
  virtual const foundation::IObservable<std::string>& OnOrganicStatus() const = 0;
};

// Starts it once the player has agreed.
class AttributionService final : public foundation::Implements<foundation::IInitializable> {
 public:
  AttributionService(IAttributionSdk* sdk, platform::IPrivacyPreferenceStore& preferences, const app::AppConfig& app,
                     backend::IDeviceIdProvider& device, foundation::IDisposer& disposer)
      : sdk_(sdk), preferences_(preferences), app_(app), device_(device), disposer_(disposer) {}

  void Initialize() override {
    if (!sdk_) return;
    foundation::IfTrue(preferences_.GdprConsentProvided()).First().Subscribe(disposer_, [this] {
      sdk_->OnOrganicStatus().Subscribe(disposer_, [this](const std::string& status) { preferences_.SetOrganic(status); });
      sdk_->Start(app_.AppStoreId(), device_.GetDeviceId());
    });
  }

  // Without an id no event is sent, so the devices that nobody looks after share one.
  std::string Id() const { return sdk_ ? sdk_->Id() : "Editor Attribution Id"; }
  std::optional<bool> Organic() const {
    const std::string status = preferences_.Organic();
    return status.empty() ? std::nullopt : std::optional(status == "Organic");
  }

 private:
  IAttributionSdk* const sdk_;
  platform::IPrivacyPreferenceStore& preferences_;
  const app::AppConfig& app_;
  backend::IDeviceIdProvider& device_;
  foundation::IDisposer& disposer_;
};

}  // namespace analytics
