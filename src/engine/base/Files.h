// Whole files, read and written in one go.
#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// Empty when the file is absent; throws std::system_error when it is there but can't be read, or when it is a link into a folder that
// is missing.
std::optional<std::string> ReadFile(const std::filesystem::path& path);

// Writes beside the file, flushes to the disk and renames, so that a crash or a full disk leaves the old file whole.
// A link stays one. Throws std::system_error when it fails.
void WriteFile(const std::filesystem::path& path, std::string_view text);

// What the system calls a file by; closed at the end, unless there is none.
struct Descriptor {
  ~Descriptor();
  int Id = -1;
};

}  // namespace engine
