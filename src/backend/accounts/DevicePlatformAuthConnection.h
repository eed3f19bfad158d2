// Connections to the phone's games account.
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
  virtual foundation::Promise<> Login(bool silent) = 0;  // if silent, the player is asked once at most
  virtual void Logout() = 0;
};

inline foundation::Observable<bool> HasAccount(const foundation::ReactiveProperty<std::string>& id) {
  return id.Select([](const std::string& text) { return !foundation::IsBlank(text); });
}

// For devices without a games account: signing in succeeds at once, without an id.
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

// Uses the device's id as the account. Bind it instead to try out linking and switching players.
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

// The sign-in plugin of Android phones. Only builds for them have one.
class IPlayGames {
 public:
  virtual ~IPlayGames() = default;
  virtual foundation::Promise<std::string> SignIn(bool asksAgain) = 0;  // the id of the account
  virtual void SignOut() = 0;
};

// Bind it instead in builds with the plugin. An id alone proves nothing: the accounts service must first check the sign-in's token, too, or
// a player could take over another player's account.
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
  // A player who isn't signed in counts as opted out.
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
