#pragma once

#include "foundation/Context.h"
#include "platform/Interfaces.h"

namespace platform {

// Stores the phone's advertising id for analytics.
class AdvertiserIdentifierService final : public foundation::Implements<foundation::IInitializable> {
 public:
  AdvertiserIdentifierService(IMobileAdIdService& phone, IPrivacyPreferenceStore& preferences, foundation::IDisposer& disposer)
      : phone_(phone), preferences_(preferences), disposer_(disposer) {}

  void Initialize() override {
    GetAdvertisementIdentifier().Handle(disposer_, [](const std::exception_ptr&) {});  // the last known id stays
  }
  foundation::Promise<std::string> GetAdvertisementIdentifier() {
    return phone_.GetAdId().ThenSelect(disposer_, [this](const std::string& id) {
      if (!id.empty()) preferences_.SetAdvertisingId(id);
      return id;
    });
  }

 private:
  IMobileAdIdService& phone_;
  IPrivacyPreferenceStore& preferences_;
  foundation::IDisposer& disposer_;
};

}  // namespace platform
