// What a phone offers to sign in to its games account.
#pragma once

#include "backend/AccountInterfaces.h"
#include "engine/program/PreferenceStore.h"
#include "foundation/Context.h"
#include "foundation/ReactiveProperty.h"
#include "foundation/Text.h"

namespace backend {

class IDevicePlatformAuthConnection : public IAuthenticationService {
 public:
  virtual std::optional<AuthenticationProvider> AuthProvider() const = 0;
  virtual foundation::Promise<> Login(bool silent) = 0;  // silently, the player is asked once at most
  virtual void Logout() = 0;
};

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
      : games_(games),
        preferences_(preferences),
        disposer_(disposer),
        isAuthenticated_(authenticationId_.Select([](const std::string& id) { return !foundation::IsBlank(id); }), disposer) {}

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
    preferences_.Save();
    authenticationId_.Set(id);
  }

  IPlayGames& games_;
  engine::PreferenceStore& preferences_;
  foundation::IDisposer& disposer_;
  foundation::ReactiveProperty<std::string> authenticationId_;
  foundation::ReactiveProperty<bool> isAuthenticated_;
};

}  // namespace backend
