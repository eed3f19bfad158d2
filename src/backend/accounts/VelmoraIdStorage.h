#pragma once

#include "backend/AccountInterfaces.h"
#include "engine/program/PreferenceStore.h"
#include "foundation/Context.h"

namespace backend {

class VelmoraIdStorage final : public foundation::Implements<IVelmoraIdStorage> {
 public:
  static constexpr const char* Key = "VelmoraGames.Dunmere.VelmoraId";

  explicit VelmoraIdStorage(engine::PreferenceStore& preferences) : preferences_(preferences) {}
  std::string Get() const override { return preferences_.Get(Key, std::string()); }
  void Store(const std::string& velmoraId) override {
    preferences_.Set(Key, velmoraId);
    preferences_.Save();
  }

 private:
  engine::PreferenceStore& preferences_;
};

}  // namespace backend
