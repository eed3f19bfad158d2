// Requests and responses of the accounts service.
#pragma once

#include <string>

namespace backend {

struct InstallationRequestPayload {
  std::string DeviceId;
  std::string OperatingSystem;
  static void Fields(auto& record, auto&& field) {
    field("deviceId", record.DeviceId);
    field("operatingSystem", record.OperatingSystem);
  }
};

struct InstallationResponsePayload {
  static constexpr bool IgnoresOthers = true;
  std::string VelmoraId;
  static void Fields(auto& record, auto&& field) { field("velmoraId", record.VelmoraId); }
};

struct AccountsRequestPayload {
  std::string AuthenticationProvider;
  std::string AccountId;
  static void Fields(auto& record, auto&& field) {
    field("authenticationProvider", record.AuthenticationProvider);
    field("accountId", record.AccountId);
  }
};

// The account belongs to another player.
struct AccountsConflictResponsePayload {
  static constexpr bool IgnoresOthers = true;
  std::string AuthenticationProvider;
  std::string AlreadyConnectedToPlayer;
  static void Fields(auto& record, auto&& field) {
    field("authenticationProvider", record.AuthenticationProvider);
    field("alreadyConnectedToPlayer", record.AlreadyConnectedToPlayer);
  }
};

struct AccountSwitchPayload {
  std::string FromPlayer;
  std::string ToPlayer;
  static void Fields(auto& record, auto&& field) {
    field("fromPlayer", record.FromPlayer);
    field("toPlayer", record.ToPlayer);
  }
};

}  // namespace backend
