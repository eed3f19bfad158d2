#include "debug/DebugIO.h"

#include <fmt/format.h>

#include <fstream>
#include <stdexcept>

namespace debug {

void DebugIO::SetIsEnabled(bool isEnabled) {
  const std::scoped_lock lock(mutex_);
  isEnabled_ = isEnabled;
}

void DebugIO::WriteFile(std::string_view content, const std::filesystem::path& filename) {
  Write("WriteFile", content, filename, std::ios::trunc);
}

void DebugIO::AppendToFile(std::string_view content, const std::filesystem::path& filename) {
  Write("AppendToFile", content, filename, std::ios::app);
}

void DebugIO::Write(const char* what, std::string_view content, const std::filesystem::path& filename, std::ios::openmode mode) {
  const std::scoped_lock lock(mutex_);
  if (!isEnabled_) return;
  if (filename.empty() || filename != filename.filename() || filename == "..")
    throw std::invalid_argument(fmt::format("{} is no name of a file in the data folder", filename.string()));
  const std::filesystem::path path = folder_.Path() / filename;
  logger_.Debug("[{}] {}", what, path.string());
  std::ofstream file;
  file.exceptions(std::ios::failbit | std::ios::badbit);
  file.open(path, std::ios::binary | std::ios::out | mode);
  file << content << std::flush;
}

}  // namespace debug
