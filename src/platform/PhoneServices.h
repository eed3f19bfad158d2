// Services of the phone. This edition runs on none, so each answers at once, like a phone without the service.
#pragma once

#include <stdexcept>

#include "foundation/Context.h"
#include "platform/Interfaces.h"

namespace platform {

// The desktop counts as an Android phone.
class RuntimePlatformService final : public foundation::Implements<IRuntimePlatformService> {
 public:
  bool IsEditor() const override { return false; }
  bool IsIphone() const override { return false; }
};

class NoInAppReview final : public foundation::Implements<INativeInAppReviewService> {
 public:
  foundation::Promise<> RequestReview() override { return foundation::Promise<>::Reject(std::runtime_error("There is no store")); }
};

class NoMobileAdId final : public foundation::Implements<IMobileAdIdService> {
 public:
  foundation::Promise<std::string> GetAdId() override {
    return foundation::Promise<std::string>::Reject(std::runtime_error("This device has no advertising id"));
  }
};

// Android doesn't ask the player.
class RequestTrackingService final : public foundation::Implements<IRequestTrackingService> {
 public:
  AppTrackingAuthorizationStatus CurrentStatus() const override { return AppTrackingAuthorizationStatus::Authorized; }
  foundation::Promise<AppTrackingAuthorizationStatus> RequestTracking() override {
    return foundation::Promise<AppTrackingAuthorizationStatus>::Resolve(CurrentStatus());
  }
};

}  // namespace platform
