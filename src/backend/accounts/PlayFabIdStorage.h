#pragma once

#include "backend/AccountInterfaces.h"
#include "engine/program/PreferenceStore.h"
#include "foundation/Context.h"

namespace backend {

class PlayFabIdStorage final : public foundation::Implements<IPlayFabIdStorage> {
 public:
  explicit PlayFabIdStorage(engine::PreferenceStore& preferences) : preferences_(preferences) {}
  std::string Get() const override { return preferences_.Get(Key, std::string()); }
  void Store(const std::string& id) { preferences_.Set(Key, id); }

 private:
  static constexpr const char* Key = "PlayFab.Id";
  engine::PreferenceStore& preferences_;
};

}  // namespace backend
