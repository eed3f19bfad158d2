// The folder that keeps savegames and preferences. One game at a time uses it.
#pragma once

#include <filesystem>
#include <stdexcept>

#include "engine/base/Files.h"

namespace engine {

// The folder can't be used. The text tells the player why and what to do.
struct DataFolderError : std::runtime_error {
  using std::runtime_error::runtime_error;
};

class DataFolder {
 public:
  // Creates the folder. Without a path it is the one that the desktop provides for such data.
  explicit DataFolder(const std::filesystem::path& path);
  DataFolder(const DataFolder&) = delete;
  DataFolder& operator=(const DataFolder&) = delete;

  const std::filesystem::path& Path() const { return path_; }

 private:
  bool TakeName();  // false if another game has it

  std::filesystem::path path_;
  Descriptor lock_, name_;
};

}  // namespace engine
