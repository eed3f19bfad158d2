// The folder for savegames and preferences. Only one running game can use it.
#pragma once

#include <filesystem>
#include <stdexcept>

#include "engine/base/Files.h"

namespace engine {

// Thrown if the folder can't be used. The text tells the player why and what to do.
struct DataFolderError : std::runtime_error {
  using std::runtime_error::runtime_error;
};

class DataFolder {
 public:
  // Creates the folder if it is missing. An empty path means the desktop's folder for such data.
  explicit DataFolder(const std::filesystem::path& path);
  DataFolder(const DataFolder&) = delete;
  DataFolder& operator=(const DataFolder&) = delete;

  const std::filesystem::path& Path() const { return path_; }

 private:
  bool TakeName();  // returns false if another game uses the folder

  std::filesystem::path path_;
  Descriptor lock_, name_;
};

}  // namespace engine
