#pragma once

#include "app/Interfaces.h"
#include "engine/PreferenceStore.h"
#include "foundation/Context.h"

namespace app {

class UserInfoService final : public foundation::Implements<IUserInfoService> {
 public:
  UserInfoService(IBuildInfoProvider& build, IPreferenceStore& preferences, engine::PreferenceStore& store)
      : build_(build), preferences_(preferences), store_(store) {}
  // "1.0.0zd (1) v.4f2a9c ": version, desktop, kind of backend, build number, account. Who has none is known by the savegame,
  // as in "s.d81e". What follows the last space is the id of an older login, which this game doesn't have.
  std::string GetCompleteUserInfoFormatted() const override;

 private:
  IBuildInfoProvider& build_;
  IPreferenceStore& preferences_;
  engine::PreferenceStore& store_;
};

}  // namespace app
