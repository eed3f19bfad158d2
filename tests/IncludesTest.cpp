// The features know each other in circles. These rules keep the headers out of it.
#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <filesystem>
#include <fstream>
#include <string>

#include "ProjectFolder.h"

namespace {

namespace fs = std::filesystem;

// The ground under the game. Each folder knows those before it, and everybody above knows all of them.
constexpr std::array Ground = {"foundation", "engine", "panels"};
// So do the rooms of the engine.
constexpr std::array EngineRooms = {"base", "world", "render", "paint", "ui", "sound", "program"};

// A file of src/: its folder, the room within that, if there is one, and its name.
struct Place {
  explicit Place(const fs::path& path) : File(path.filename()) {
    auto part = path.begin();
    if (path.has_parent_path()) Folder = *part++;
    if (part->string() != File) Room = *part;
  }
  bool IsTypes() const { return File.ends_with("Types.h") || File.ends_with("Sheets.h"); }
  bool IsInterfaces() const { return File.ends_with("Interfaces.h"); }
  std::string Folder, Room, File;
};

template <class List>
auto Level(const List& list, const std::string& name) {
  return std::ranges::find(list, name) - list.begin();
}

// Why a file may not include a header of another place; empty when it may.
std::string Fault(const Place& file, const Place& header) {
  if (file.Folder == header.Folder) {
    if (file.Folder != "engine" || Level(EngineRooms, header.Room) <= Level(EngineRooms, file.Room)) return "";
    return "that room stands above this one";
  }
  if (Level(Ground, header.Folder) < Level(Ground, file.Folder)) return "";
  if (Level(Ground, file.Folder) < static_cast<long>(Ground.size())) return "the ground doesn't know what stands on it";
  if (file.Folder.empty() || file.Folder == "app") return "";  // app puts everything together
  if (file.IsTypes()) return header.IsTypes() ? "" : "Types.h and Sheets.h include only others of their kind";
  return header.IsTypes() || header.IsInterfaces() ? "" : "that header is private to its folder";
}

TEST(Includes, KeepToTheRulesOfTheFolders) {
  const fs::path source = ProjectFolder("/src");
  for (const auto& entry : fs::recursive_directory_iterator(source)) {
    if (!entry.is_regular_file()) continue;
    const fs::path path = entry.path().lexically_relative(source);
    std::ifstream file(entry.path());
    std::string line;
    for (int number = 1; std::getline(file, line); ++number) {
      if (!line.starts_with("#include \"")) continue;
      const fs::path included = line.substr(10, line.rfind('"') - 10);
      EXPECT_EQ(Fault(Place(path), Place(included)), "") << path.string() << ":" << number << " includes " << included;
    }
  }
}

}  // namespace
