// What a phone offers to sign in to its games account.
#pragma once

#include "backend/AccountInterfaces.h"
#include "engine/program/PreferenceStore.h"
#include "foundation/Context.h"
#include "foundation/Logger.h"
#include "foundation/ReactiveProperty.h"
#include "foundation/Text.h"
#include "platform/Interfaces.h"

namespace backend {

class IDevicePlatformAuthConnection : public IAuthenticationService {
 public:
  virtual std::optional<AuthenticationProvider> AuthProvider() const = 0;
  virtual foundation::Promise<> Login(bool silent) = 0;  // silently, the player is asked once at most
  virtual void Logout() = 0;
};

inline foundation::Observable<bool> HasAccount(const foundation::ReactiveProperty<std::string>& id) {
  return id.Select([](const std::string& text) { return !foundation::IsBlank(text); });
}

// No phone, so no account: it works at once and changes nothing.
class NullPlatformAuthConnection final : public foundation::Implements<IDevicePlatformAuthConnection> {
 public:
  const foundation::ReactiveProperty<bool>& IsAuthenticated() const override { return isAuthenticated_; }
  const foundation::ReactiveProperty<std::string>& AuthenticationId() const override { return authenticationId_; }
  std::optional<AuthenticationProvider> AuthProvider() const override { return std::nullopt; }
  foundation::Promise<> Login(bool) override {
    isAuthenticated_.Set(true);
    return foundation::Promise<>::Resolve();
  }
  void Logout() override { isAuthenticated_.Set(false); }

 private:
  foundation::ReactiveProperty<bool> isAuthenticated_;
  const foundation::ReactiveProperty<std::string> authenticationId_;
};

// The device's own id as the account. Bind it in the place of the other to try out how players are linked and switched.
class DummyPlatformAuthConnection final : public foundation::Implements<IDevicePlatformAuthConnection> {
 public:
  DummyPlatformAuthConnection(platform::IDeviceIdProvider& device, foundation::ILogger& logger, foundation::IDisposer& disposer)
      : device_(device), logger_(logger), isAuthenticated_(HasAccount(authenticationId_), disposer) {}

  const foundation::ReactiveProperty<bool>& IsAuthenticated() const override { return isAuthenticated_; }
  const foundation::ReactiveProperty<std::string>& AuthenticationId() const override { return authenticationId_; }
  std::optional<AuthenticationProvider> AuthProvider() const override { return AuthenticationProvider::testing; }
  foundation::Promise<> Login(bool) override {
    authenticationId_.Set(device_.GetDeviceId());
    return foundation::Promise<>::Resolve();
  }
  void Logout() override { logger_.Error("Logout is not supported in dummy auth connection"); }

 private:
  platform::IDeviceIdProvider& device_;
  foundation::ILogger& logger_;
  foundation::ReactiveProperty<std::string> authenticationId_;
  foundation::ReactiveProperty<bool> isAuthenticated_;
};

// The plugin that Android phones need for it. Only a build for them has one.
class IPlayGames {
 public:
  virtual ~IPlayGames() = default;
  virtual foundation::Promise<std::string> SignIn(bool asksAgain) = 0;  // the id of the account
  virtual void SignOut() = 0;
};

// Bind it in the place of the other where there is a plugin. An id alone proves nothing: before that, the accounts service has to ask
// for the token of the sign-in, too, or anybody could play on as somebody else.
class GooglePlayPlatformAuthConnection final : public foundation::Implements<IDevicePlatformAuthConnection> {
 public:
  static constexpr const char* HasOptedOutKey = "PlayGamesHasOptedOut";

  GooglePlayPlatformAuthConnection(IPlayGames& games, engine::PreferenceStore& preferences, foundation::IDisposer& disposer)
      : games_(games), preferences_(preferences), disposer_(disposer), isAuthenticated_(HasAccount(authenticationId_), disposer) {}

  const foundation::ReactiveProperty<bool>& IsAuthenticated() const override { return isAuthenticated_; }
  const foundation::ReactiveProperty<std::string>& AuthenticationId() const override { return authenticationId_; }
  std::optional<AuthenticationProvider> AuthProvider() const override { return AuthenticationProvider::google; }
  foundation::Promise<> Login(bool silent) override {
    return games_.SignIn(!silent)
        .Handle(disposer_, [this](const std::exception_ptr&) { Remember(""); })
        .ThenSelect(disposer_, [this](const std::string& id) {
          Remember(id);
          return foundation::Unit();
        });
  }
  void Logout() override {
    games_.SignOut();
    Remember("");
  }

 private:
  // Whoever doesn't sign in doesn't want to.
  void Remember(const std::string& id) {
    preferences_.Set(HasOptedOutKey, id.empty() ? 1 : 0);
    authenticationId_.Set(id);
  }

  IPlayGames& games_;
  engine::PreferenceStore& preferences_;
  foundation::IDisposer& disposer_;
  foundation::ReactiveProperty<std::string> authenticationId_;
  foundation::ReactiveProperty<bool> isAuthenticated_;
};

}  // namespace backend
