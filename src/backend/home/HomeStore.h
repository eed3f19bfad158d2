// What the built-in services keep. It lies in the folder "services" beside the savegame and outlives a restart.
//
//   accounts_ = store.Read("accounts.json");
//   store.Write("accounts.json", text);  // in the order of asking; the disk holds up nobody
//
// The names are ours: never make one of what a request says.
#pragma once

#include <filesystem>
#include <string>

#include "engine/base/DataFolder.h"
#include "foundation/Disposer.h"
#include "foundation/Worker.h"

namespace backend {

class HomeStore {
 public:
  HomeStore(const engine::DataFolder& folder, foundation::IDispatcher& dispatcher, foundation::ILogger& logger,
            foundation::IDisposer& disposer);

  std::string Read(const std::string& name);  // empty when there is none
  void Write(const std::string& name, std::string text);

 private:
  const std::filesystem::path folder_;
  foundation::ILogger& logger_;
  foundation::IDisposer& disposer_;
  foundation::Worker worker_;
};

}  // namespace backend
