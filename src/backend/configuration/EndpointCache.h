// The last known items of the server's configuration, also for a start without a connection. Stored in the folder "Tessary" beside the
// savegame.
#pragma once

#include <deque>
#include <filesystem>
#include <map>
#include <string>

#include "app/Interfaces.h"
#include "backend/configuration/Configuration.h"
#include "engine/base/DataFolder.h"
#include "foundation/Promise.h"
#include "foundation/ReactiveCollection.h"
#include "foundation/Worker.h"

namespace backend {

class EndpointCache {
 public:
  EndpointCache(const engine::DataFolder& folder, const app::IBuildInfoProvider& build, foundation::IDispatcher& dispatcher,
                foundation::ILogger& logger, foundation::IDisposer& disposer);

  static std::filesystem::path FolderIn(const engine::DataFolder& folder) { return folder.Path() / "Tessary"; }

  // The items for this version of the game, by id. A large update is published over several frames.
  const foundation::ReactiveDictionary<std::string, Configuration>& Configurations() const { return configurations_; }
  // False without any items, and while an update is still being published.
  bool IsComplete() const { return !data_.empty() && untold_.empty(); }
  // The server sends only changes since then. Empty if it has to send everything.
  const std::optional<foundation::DateTime>& LastSyncTime() const { return lastSyncTime_; }

  // Parses a response on another thread.
  foundation::Promise<ConfigurationChangesDto> Read(std::string answer);
  void Modify(const ConfigurationChangesDto& changes);
  void MarkAsOutdated();

 private:
  void Load();
  void Save();
  void Tell(const std::string& id);
  void PublishNextBatch();
  bool IsIncluded(const ConfigurationDto& item) const;

  const std::filesystem::path folder_;
  const app::IBuildInfoProvider& build_;
  foundation::ILogger& logger_;
  foundation::IDisposer& disposer_;
  std::map<std::string, Configuration> data_;  // for every version of the game
  foundation::ReactiveDictionary<std::string, Configuration> configurations_;
  std::deque<std::string> untold_;  // ids of changes in data_ that configurations_ lacks
  std::optional<foundation::DateTime> lastSyncTime_;
  foundation::Worker worker_;
};

}  // namespace backend
