#pragma once

#include "app/Interfaces.h"
#include "foundation/Context.h"

namespace app {

class UserInfoService final : public foundation::Implements<IUserInfoService> {
 public:
  UserInfoService(IBuildInfoProvider& build, IPreferenceStore& preferences) : build_(build), preferences_(preferences) {}
  // "1.0.0zd (1) s.d81e ": version, desktop, kind of backend, build number, savegame id.
  std::string GetCompleteUserInfoFormatted() const override;

 private:
  IBuildInfoProvider& build_;
  IPreferenceStore& preferences_;
};

}  // namespace app
