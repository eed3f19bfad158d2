#pragma once

#include "backend/AccountInterfaces.h"
#include "foundation/Context.h"
#include "foundation/ReactiveProperty.h"

namespace backend {

class PlayFabAuthenticationService final : public foundation::Implements<IPlayFabAuthenticationService> {
 public:
  const foundation::ReactiveProperty<bool>& IsAuthenticated() const override { return isAuthenticated_; }
  const foundation::ReactiveProperty<std::string>& AuthenticationId() const override { return authenticationId_; }
  void PerformAuthentication() override {}

 private:
  const foundation::ReactiveProperty<bool> isAuthenticated_{false};
  const foundation::ReactiveProperty<std::string> authenticationId_;
};

}  // namespace backend
