#pragma once

#include "backend/AccountInterfaces.h"
#include "foundation/Context.h"
#include "foundation/ReactiveProperty.h"

namespace backend {

// No phone, so no account to sign in to: it works at once and changes nothing.
class DevicePlatformAuthService final : public foundation::Implements<IDevicePlatformAuthService, foundation::IInitializable> {
 public:
  void Initialize() override { isAuthenticated_.Set(true); }
  const foundation::ReactiveProperty<bool>& IsAuthenticated() const override { return isAuthenticated_; }
  const foundation::ReactiveProperty<std::string>& AuthenticationId() const override { return authenticationId_; }
  std::optional<AuthenticationProvider> AuthProvider() const override { return std::nullopt; }
  bool HasLegacyMode() const override { return false; }
  std::optional<AuthenticationProvider> LegacyAuthProvider() const override { return std::nullopt; }
  std::string LegacyAuthId() const override { return ""; }
  foundation::Promise<> Authenticate(bool) override {
    isAuthenticated_.Set(true);
    return foundation::Promise<>::Resolve();
  }
  void Logout() override { isAuthenticated_.Set(false); }

 private:
  foundation::ReactiveProperty<bool> isAuthenticated_{false};
  foundation::ReactiveProperty<std::string> authenticationId_;
};

}  // namespace backend
