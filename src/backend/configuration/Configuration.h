// The server's configuration: versioned items, each with JSON for some versions of the game.
#pragma once

#include <exception>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "foundation/Time.h"
#include "foundation/json/JsonText.h"

namespace backend {

constexpr std::string_view ApiVersion = "1";  // of the protocol

struct ConfigurationDto {
  std::string Id;
  int Version = 0;
  std::string ClientVersionRange;
  foundation::Json DeletedAt;  // null while the item exists
  foundation::Json Content;
  static constexpr bool IgnoresOthers = true;
  static void Fields(auto& record, auto&& field) {
    field("id", record.Id);
    field("version", record.Version);
    field("clientVersionRange", record.ClientVersionRange);
    field("deletedAt", record.DeletedAt);
    field("content", record.Content);
  }
};
using Configuration = std::shared_ptr<const ConfigurationDto>;  // shared between threads, so never changed

// A response: the changes since the requested time, or everything.
struct ConfigurationChangesDto {
  std::optional<foundation::DateTime> NewLastSyncTime;  // for the next request
  std::vector<Configuration> Items;
  std::vector<std::exception_ptr> Faults;  // one for each item that couldn't be read
  std::vector<std::string> FaultyIds;      // the ids of these items, if readable
};

// Both throw if the text as a whole is invalid.
ConfigurationChangesDto ReadAnswer(std::string_view text);
ConfigurationChangesDto ReadItems(const foundation::Json& list);

}  // namespace backend
