#pragma once

#include "backend/AccountInterfaces.h"
#include "backend/accounts/AccountPaths.h"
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
    const auto link = [this, provider, id = phone_.AuthenticationId().Value()] { return accounts_.RegisterAccount(*provider, id); };
    return LinkLegacyAccount().ThenContinueWith(disposer_, link).Handle(disposer_, [this](const std::exception_ptr& error) {
      logger_.Error(error, "The phone's account could not be linked");
    });
  }

 private:
  foundation::Promise<> LinkLegacyAccount() {
    const auto provider = phone_.LegacyAuthProvider();
    const std::string id = phone_.LegacyAuthId();
    if (!phone_.HasLegacyMode() || !provider || IsBlank(id)) return foundation::Promise<>::Resolve();
    return accounts_.RegisterAccount(*provider, id);
  }

  IDunmereAccountsService& accounts_;
  const IDevicePlatformAuthService& phone_;
  foundation::ILogger& logger_;
  foundation::IDisposer& disposer_;
};

}  // namespace backend
