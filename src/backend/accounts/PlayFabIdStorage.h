#pragma once

#include "backend/AccountInterfaces.h"
#include "engine/program/PreferenceStore.h"
#include "foundation/Context.h"

namespace backend {

class PlayFabIdStorage final : public foundation::Implements<IPlayFabIdStorage> {
 public:
  explicit PlayFabIdStorage(const engine::PreferenceStore& preferences) : preferences_(preferences) {}
  std::string Get() const override { return preferences_.Get("PlayFab.Id", std::string()); }

 private:
  const engine::PreferenceStore& preferences_;
};

}  // namespace backend
