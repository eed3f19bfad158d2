// The last known state of what the server hands out, also at a start without a connection. It lies in the folder "Tessary" beside the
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

  // What is meant for this version of the game, by id. An answer with very much that is new arrives over some frames.
  const foundation::ReactiveDictionary<std::string, Configuration>& Configurations() const { return configurations_; }
  // Whether all that is known stands there.
  bool IsComplete() const { return !data_.empty() && untold_.empty(); }
  // Since when the server may leave out what hasn't changed. None: it has to tell everything.
  const std::optional<foundation::DateTime>& LastSyncTime() const { return lastSyncTime_; }

  // Reads an answer without holding up the game.
  foundation::Promise<ConfigurationChangesDto> Read(std::string answer);
  void Modify(const ConfigurationChangesDto& changes);
  void MarkAsOutdated();

 private:
  void Load();
  void Save();
  void Tell(const std::string& id);
  void TellSome();
  bool IsIncluded(const ConfigurationDto& item) const;

  const std::filesystem::path folder_;
  const app::IBuildInfoProvider& build_;
  foundation::ILogger& logger_;
  foundation::IDisposer& disposer_;
  std::map<std::string, Configuration> data_;  // for every version of the game
  foundation::ReactiveDictionary<std::string, Configuration> configurations_;
  std::deque<std::string> untold_;  // ids of what has changed in the data, but not yet in the configurations
  std::optional<foundation::DateTime> lastSyncTime_;
  foundation::Worker worker_;
};

}  // namespace backend
