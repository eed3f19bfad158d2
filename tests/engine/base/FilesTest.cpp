#include "engine/base/Files.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <fstream>
#include <system_error>

namespace engine {

class Files : public testing::Test {
 protected:
  Files() { std::filesystem::create_directories(folder_); }
  ~Files() override { std::filesystem::remove_all(folder_); }
  const std::filesystem::path folder_ = std::filesystem::temp_directory_path() / ("files-" + std::to_string(::getpid()));
};

TEST_F(Files, ReadsWhatWasWritten) {
  const auto file = folder_ / "a";
  EXPECT_EQ(ReadFile(file), std::nullopt);
  WriteFile(file, "first");
  WriteFile(file, std::string("zero\0inside", 11));
  EXPECT_EQ(ReadFile(file), std::string("zero\0inside", 11));
}

TEST_F(Files, AFailedWriteKeepsTheOldFileAndLeavesNothingBeside) {
  const auto file = folder_ / "a";
  WriteFile(file, "good");
  std::filesystem::create_directory(file.string() + ".tmp");  // makes writing fail, as a full disk would
  EXPECT_THROW(WriteFile(file, "new"), std::system_error);
  EXPECT_EQ(ReadFile(file), "good");
  EXPECT_THROW(WriteFile(folder_, "a folder with something in it"), std::system_error);
  EXPECT_FALSE(std::filesystem::exists(folder_.string() + ".tmp"));
}

}  // namespace engine
