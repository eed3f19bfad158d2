// The features know each other in circles. These rules keep the headers out of it.
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <string>

namespace {

namespace fs = std::filesystem;

// Why a file of one folder may not include a header of another; empty when it may.
std::string Fault(const std::string& folder, const std::string& file, const std::string& other, const std::string& header) {
  if (folder == other || folder.empty()) return "";
  if (folder == "foundation") return "foundation knows nobody";
  if (other == "foundation") return "";
  if (folder == "engine") return "engine knows only foundation";
  if (other == "engine" || folder == "app") return "";  // app puts everything together
  const bool isTypes = header.ends_with("Types.h"), isInterfaces = header.ends_with("Interfaces.h");
  if (file == "Types.h") return isTypes ? "" : "Types.h includes only other Types.h";
  if (file.ends_with("Interfaces.h")) return isTypes ? "" : "Interfaces.h includes only Types.h";
  return isTypes || isInterfaces ? "" : "that header is private to its folder";
}

// A folder's rooms belong to it: staff/tree/ is staff.
std::string Folder(const fs::path& file) { return file.has_parent_path() ? file.begin()->string() : ""; }

TEST(Includes, KeepToTheRulesOfTheFolders) {
  const fs::path source = fs::path(SOURCE_DIR) / "src";
  for (const auto& entry : fs::recursive_directory_iterator(source)) {
    if (!entry.is_regular_file()) continue;
    const fs::path path = entry.path().lexically_relative(source);
    std::ifstream file(entry.path());
    std::string line;
    for (int number = 1; std::getline(file, line); ++number) {
      if (!line.starts_with("#include \"")) continue;
      const fs::path included = line.substr(10, line.rfind('"') - 10);
      const std::string fault = Fault(Folder(path), path.filename(), Folder(included), included.filename());
      EXPECT_EQ(fault, "") << path.string() << ":" << number << " includes " << included;
    }
  }
}

}  // namespace
