// Writes what a developer measures into files of the data folder, from any thread.
//
//   debugIO.AppendToFile("1.25;0.5\n", "speeds.csv");
#pragma once

#include <filesystem>
#include <mutex>
#include <string_view>

#include "engine/base/DataFolder.h"
#include "foundation/Logger.h"

namespace debug {

class DebugIO final {
 public:
  DebugIO(const engine::DataFolder& folder, foundation::ILogger& logger) : folder_(folder), logger_(logger) {}

  void SetIsEnabled(bool isEnabled);
  // Both do nothing while disabled. They throw if the name leads out of the folder or the file can't be written.
  void WriteFile(std::string_view content, const std::filesystem::path& filename);
  void AppendToFile(std::string_view content, const std::filesystem::path& filename);

 private:
  void Write(const char* what, std::string_view content, const std::filesystem::path& filename, std::ios::openmode mode);

  const engine::DataFolder& folder_;
  foundation::ILogger& logger_;
  std::mutex mutex_;
  bool isEnabled_ = true;
};

}  // namespace debug
