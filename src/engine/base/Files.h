// Reads and writes whole files.
#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// Empty if the file doesn't exist. Throws std::system_error if it can't be read, or if it is a link into a missing folder.
std::optional<std::string> ReadFile(const std::filesystem::path& path);

// Writes beside the file, flushes to the disk and renames, so that a crash or a full disk leaves the old file whole.
// A link remains a link. Throws std::system_error on failure.
void WriteFile(const std::filesystem::path& path, std::string_view text);

// Renames a file that can't be used, so that the next write doesn't replace it: notes.json becomes notes_unreadable_1.json.
// A link remains, and its target is renamed. Returns the new path; empty if there is no file, or only an empty one.
std::filesystem::path KeepAside(const std::filesystem::path& file);

// A file descriptor, closed by the destructor. -1 means none.
struct Descriptor {
  ~Descriptor();
  int Id = -1;
};

}  // namespace engine
