#include "app/BuildInfoProvider.h"

namespace app {
namespace {

constexpr const char* CheatVersionKey = "PersistentCheatVersion";

}  // namespace

bool IBuildInfoProvider::IsDevelopmentBackend() const { return BackendConfiguration() == app::BackendConfiguration::Development; }
bool IBuildInfoProvider::IsReleaseBackend() const { return BackendConfiguration() == app::BackendConfiguration::Production; }

bool BuildInfoProvider::IsDebugBuild() const {
#ifdef NDEBUG
  return false;
#else
  return true;
#endif
}

std::string BuildInfoProvider::Version() const {
  return IsDebugBuild() ? preferences_.Get(CheatVersionKey, current_.Version) : current_.Version;
}

void BuildInfoProvider::SetCheatVersion(const std::string& version) {
  if (version.empty())
    preferences_.DeleteKey(CheatVersionKey);
  else
    preferences_.Set(CheatVersionKey, version);
}

}  // namespace app
