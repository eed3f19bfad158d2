#include "backend/home/HomeStore.h"

#include "engine/base/Files.h"

namespace backend {

HomeStore::HomeStore(const engine::DataFolder& folder, foundation::IDispatcher& dispatcher, foundation::ILogger& logger,
                     foundation::IDisposer& disposer)
    : folder_(folder.Path() / "services"), logger_(logger), disposer_(disposer), worker_(dispatcher, logger) {}

std::string HomeStore::Read(const std::string& name) {
  worker_.Flush();  // what is to be read may just have been written
  return engine::ReadFile(folder_ / name).value_or("");
}

void HomeStore::Write(const std::string& name, std::string text) {
  worker_
      .Run([path = folder_ / name, text = std::move(text)] {
        std::filesystem::create_directories(path.parent_path());
        engine::WriteFile(path, text);
      })
      .Handle(disposer_,
              [this, name](const std::exception_ptr& error) { logger_.Error(error, "The built-in services could not write {}", name); });
}

}  // namespace backend
