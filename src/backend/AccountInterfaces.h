// The player's accounts at the services and on the phone.
#pragma once

#include <optional>
#include <string>

#include "foundation/Forward.h"
#include "foundation/Promise.h"

namespace backend {

// The provider that confirms the sign-in of an account. Sent by name.
enum class AuthenticationProvider { google = 0, testing = 1, gameCenter = 2, appleTeams = 3 };

// The player's id as stored on this device.
class IVelmoraIdStorage {
 public:
  virtual ~IVelmoraIdStorage() = default;
  virtual std::string Get() const = 0;  // empty if there is none
  virtual void Store(const std::string& velmoraId) = 0;
};

// The id of a login from older versions, for player support.
class IPlayFabIdStorage {
 public:
  virtual ~IPlayFabIdStorage() = default;
  virtual std::string Get() const = 0;  // empty if there is none
};

// Links external accounts to the player.
class IDunmereAccountsService {
 public:
  virtual ~IDunmereAccountsService() = default;
  // If the account belongs to another player, this device continues as that player.
  virtual foundation::Promise<> RegisterAccount(AuthenticationProvider provider, const std::string& accountId) = 0;
  // Rejected if the account belongs to another player.
  virtual foundation::Promise<> RegisterAccountConflictSafe(AuthenticationProvider provider, const std::string& accountId) = 0;
};

class IAuthenticationService {
 public:
  virtual ~IAuthenticationService() = default;
  virtual const foundation::ReactiveProperty<bool>& IsAuthenticated() const = 0;
  virtual const foundation::ReactiveProperty<std::string>& AuthenticationId() const = 0;  // may be empty
};

// The phone's games account. This edition signs in at once, without an account.
class IDevicePlatformAuthService : public IAuthenticationService {
 public:
  virtual std::optional<AuthenticationProvider> AuthProvider() const = 0;
  // An earlier account of the player, for phones whose way to sign in has changed.
  virtual bool HasLegacyMode() const = 0;
  virtual std::optional<AuthenticationProvider> LegacyAuthProvider() const = 0;
  virtual std::string LegacyAuthId() const = 0;  // may be empty
  virtual foundation::Promise<> Authenticate(bool silent) = 0;
  virtual void Logout() = 0;
};

// A login that analytics and A/B tests use. Its service doesn't run for this game, so the player is never logged in.
class IPlayFabAuthenticationService : public IAuthenticationService {
 public:
  virtual void PerformAuthentication() = 0;
};

// Links the phone's account to the player, after an earlier account if there is one.
class IDunmereAccountLinkService {
 public:
  virtual ~IDunmereAccountLinkService() = default;
  virtual foundation::Promise<> LinkAccounts() = 0;  // resolved at once if the phone has none
};

}  // namespace backend
