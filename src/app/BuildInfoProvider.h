// Which build this is, from the record that each release writes.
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

  // Another version text for trying things out. Only debug builds obey it; an empty one ends it.
  void SetCheatVersion(const std::string& version);

 private:
  const CurrentVersion& current_;
  engine::PreferenceStore& preferences_;
};

}  // namespace app
