#include "engine/base/DataFolder.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <cstdlib>
#include <system_error>

namespace engine {
namespace {

std::filesystem::path DefaultPath() {
  const auto variable = [](const char* name) {
    const char* value = std::getenv(name);
    const std::filesystem::path path = value ? value : "";
    return path.is_absolute() ? path : std::filesystem::path();
  };
  if (const auto data = variable("XDG_DATA_HOME"); !data.empty()) return data / "firehouse";
  if (const auto home = variable("HOME"); !home.empty()) return home / ".local" / "share" / "firehouse";
  throw DataFolderError("There is no home folder to keep the savegame in. Choose a folder: --data DIR");
}

}  // namespace

DataFolder::DataFolder(const std::filesystem::path& path) : path_(path.empty() ? DefaultPath() : std::filesystem::absolute(path)) {
  const auto refuse = [this](const std::error_code& why) {
    throw DataFolderError("The folder " + path_.string() + " can't be used: " + why.message() + ". Choose another one: --data DIR");
  };
  std::error_code error;
  std::filesystem::create_directories(path_, error);
  if (error) refuse(error);
  // The system drops the lock with the process, however it ends.
  lock_ = ::open((path_ / "lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644);
  if (lock_ < 0) refuse({errno, std::generic_category()});
  if (::flock(lock_, LOCK_EX | LOCK_NB) == 0) return;
  const int reason = errno;
  ::close(lock_);
  if (reason != EWOULDBLOCK) refuse({reason, std::generic_category()});
  throw DataFolderError("The game is running already with the folder " + path_.string() +
                        ". Close it first, or choose another one: --data DIR");
}

DataFolder::~DataFolder() { ::close(lock_); }

}  // namespace engine
