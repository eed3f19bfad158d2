#pragma once

#include "backend/accounts/DevicePlatformAuthConnection.h"

namespace backend {

// Signs in to the phone's games account when the game starts. The player may decline.
class DevicePlatformAuthService final : public foundation::Implements<IDevicePlatformAuthService, foundation::IInitializable> {
 public:
  DevicePlatformAuthService(IDevicePlatformAuthConnection& connection, foundation::IDisposer& disposer)
      : connection_(connection), disposer_(disposer) {}

  void Initialize() override {
    if (!IsAuthenticated().Value()) Authenticate(true).Handle(disposer_, [](const std::exception_ptr&) {});
  }
  const foundation::ReactiveProperty<bool>& IsAuthenticated() const override { return connection_.IsAuthenticated(); }
  const foundation::ReactiveProperty<std::string>& AuthenticationId() const override { return connection_.AuthenticationId(); }
  std::optional<AuthenticationProvider> AuthProvider() const override { return connection_.AuthProvider(); }
  bool HasLegacyMode() const override { return false; }
  std::optional<AuthenticationProvider> LegacyAuthProvider() const override { return std::nullopt; }
  std::string LegacyAuthId() const override { return ""; }
  foundation::Promise<> Authenticate(bool silent) override { return connection_.Login(silent); }
  void Logout() override { connection_.Logout(); }

 private:
  IDevicePlatformAuthConnection& connection_;
  foundation::IDisposer& disposer_;
};

}  // namespace backend
