#pragma once

#include "backend/AccountInterfaces.h"
#include "backend/PackageInterfaces.h"
#include "engine/program/PreferenceStore.h"
#include "foundation/Context.h"

namespace backend {

class VelmoraIdStorage final : public foundation::Implements<IVelmoraIdStorage> {
 public:
  static constexpr const char* Key = "VelmoraGames.Dunmere.VelmoraId";

  VelmoraIdStorage(engine::PreferenceStore& preferences, const IPackageVersionProvider& packages)
      : preferences_(preferences), packages_(packages) {}
  std::string Get() const override { return preferences_.Get(Key, std::string()); }
  void Store(const std::string& velmoraId) override {
    preferences_.Set(Key, velmoraId);
    if (const auto version = packages_.TryGetVersion("com.velmoragames.dunmere"))
      preferences_.Set("VelmoraGames.Dunmere.UpdatedAtVersion", ToText(*version));
  }

 private:
  engine::PreferenceStore& preferences_;
  const IPackageVersionProvider& packages_;
};

}  // namespace backend
