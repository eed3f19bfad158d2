#pragma once

#include "backend/AccountInterfaces.h"
#include "foundation/Context.h"
#include "foundation/Logger.h"
#include "foundation/ReactiveProperty.h"

namespace backend {

class DunmereAccountLinkService final : public foundation::Implements<IDunmereAccountLinkService> {
 public:
  DunmereAccountLinkService(IDunmereAccountsService& accounts, const IDevicePlatformAuthService& phone, foundation::ILogger& logger,
                            foundation::IDisposer& disposer)
      : accounts_(accounts), phone_(phone), logger_(logger), disposer_(disposer) {}

  foundation::Promise<> LinkAccounts() override {
    const auto provider = phone_.AuthProvider();
    if (!provider) return foundation::Promise<>::Resolve();
    return accounts_.RegisterAccount(*provider, phone_.AuthenticationId().Value())
        .Handle(disposer_, [this](const std::exception_ptr& error) { logger_.Error(error, "The phone's account could not be linked"); });
  }

 private:
  IDunmereAccountsService& accounts_;
  const IDevicePlatformAuthService& phone_;
  foundation::ILogger& logger_;
  foundation::IDisposer& disposer_;
};

}  // namespace backend
