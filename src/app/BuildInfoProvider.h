// The build's version and backend, from assets/config/CurrentVersion.json.
#pragma once

#include <string>
#include <string_view>

#include "app/Interfaces.h"
#include "app/Types.h"
#include "engine/program/PreferenceStore.h"
#include "foundation/Context.h"
#include "foundation/Fields.h"

namespace app {

struct CurrentVersion {
  static constexpr std::string_view File = "CurrentVersion";
  std::string BundleIdentifier;
  std::string Version;
  int BuildNumber;
  app::BackendConfiguration BackendConfiguration;
  FIELDS(BundleIdentifier, Version, BuildNumber, BackendConfiguration)
};

class BuildInfoProvider final : public foundation::Implements<IBuildInfoProvider> {
 public:
  BuildInfoProvider(const CurrentVersion& current, engine::PreferenceStore& preferences) : current_(current), preferences_(preferences) {}

  bool IsDebugBuild() const override;
  std::string Version() const override;
  int BuildNumber() const override { return current_.BuildNumber; }
  std::string BundleIdentifier() const override { return current_.BundleIdentifier; }
  app::BackendConfiguration BackendConfiguration() const override { return current_.BackendConfiguration; }

  // Makes debug builds report another version. An empty text restores the real one.
  void SetCheatVersion(const std::string& version);

 private:
  const CurrentVersion& current_;
  engine::PreferenceStore& preferences_;
};

}  // namespace app
