// Who plays, as the services and the phone know him.
#pragma once

#include <optional>
#include <string>

#include "foundation/Forward.h"
#include "foundation/Promise.h"

namespace backend {

// Whose sign-in vouches for an account. Sent by name.
enum class AuthenticationProvider { google = 0, testing = 1, gameCenter = 2, appleTeams = 3 };

// The player's id, as this device remembers it.
class IVelmoraIdStorage {
 public:
  virtual ~IVelmoraIdStorage() = default;
  virtual std::string Get() const = 0;  // empty when there is none
  virtual void Store(const std::string& velmoraId) = 0;
};

// The id of a login that older versions had, for those who look after players.
class IPlayFabIdStorage {
 public:
  virtual ~IPlayFabIdStorage() = default;
  virtual std::string Get() const = 0;  // empty when there is none
};

// Ties an account elsewhere to the player.
class IDunmereAccountsService {
 public:
  virtual ~IDunmereAccountsService() = default;
  // If the account belongs to another player, this device plays on as him.
  virtual foundation::Promise<> RegisterAccount(AuthenticationProvider provider, const std::string& accountId) = 0;
  // In that case refuses.
  virtual foundation::Promise<> RegisterAccountConflictSafe(AuthenticationProvider provider, const std::string& accountId) = 0;
};

class IAuthenticationService {
 public:
  virtual ~IAuthenticationService() = default;
  virtual const foundation::ReactiveProperty<bool>& IsAuthenticated() const = 0;
  virtual const foundation::ReactiveProperty<std::string>& AuthenticationId() const = 0;  // may be empty
};

// The games account of the phone. Here it signs in at once and names nobody.
class IDevicePlatformAuthService : public IAuthenticationService {
 public:
  virtual std::optional<AuthenticationProvider> AuthProvider() const = 0;
  // The account that the player had before, where phones have changed the way to sign in.
  virtual bool HasLegacyMode() const = 0;
  virtual std::optional<AuthenticationProvider> LegacyAuthProvider() const = 0;
  virtual std::string LegacyAuthId() const = 0;  // may be empty
  virtual foundation::Promise<> Authenticate(bool silent) = 0;
  virtual void Logout() = 0;
};

// A login that analytics and tests of features go by. Nobody runs its service for this game, so nobody is ever logged in.
class IPlayFabAuthenticationService : public IAuthenticationService {
 public:
  virtual void PerformAuthentication() = 0;
};

// Ties the account of the phone to the player, the one before it first.
class IDunmereAccountLinkService {
 public:
  virtual ~IDunmereAccountLinkService() = default;
  virtual foundation::Promise<> LinkAccounts() = 0;  // resolved at once when the phone has none
};

}  // namespace backend
