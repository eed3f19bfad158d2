#include "engine/base/DataFolder.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <sys/file.h>
#include <sys/socket.h>
#include <sys/un.h>

#include <algorithm>
#include <cerrno>
#include <cstddef>
#include <cstdlib>
#include <functional>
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
  // The system releases the lock when the process ends, even after a crash.
  lock_.Id = ::open((path_ / "lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644);
  if (lock_.Id < 0) refuse({errno, std::generic_category()});
  const bool isFree = ::flock(lock_.Id, LOCK_EX | LOCK_NB) == 0;
  if (!isFree && errno != EWOULDBLOCK) refuse({errno, std::generic_category()});
  if (isFree && TakeName()) return;
  throw DataFolderError("The game is running already with the folder " + path_.string() +
                        ". Close it first, or choose another one: --data DIR");
}

// If the player deletes the folder while the game runs, the lock file is gone. The name of a socket without a file stays taken.
bool DataFolder::TakeName() {
  const std::string path = std::filesystem::weakly_canonical(path_).string();
  const std::string name = '\0' + fmt::format("firehouse-{:x}", std::hash<std::string>()(path));
  sockaddr_un address{.sun_family = AF_UNIX, .sun_path = {}};
  std::ranges::copy(name, address.sun_path);
  name_.Id = ::socket(AF_UNIX, SOCK_DGRAM | SOCK_CLOEXEC, 0);
  const auto length = static_cast<socklen_t>(offsetof(sockaddr_un, sun_path) + name.size());
  return ::bind(name_.Id, reinterpret_cast<const sockaddr*>(&address), length) == 0 || errno != EADDRINUSE;
}

}  // namespace engine
