#pragma once

#include "app/Interfaces.h"
#include "backend/AccountInterfaces.h"
#include "backend/CallInterfaces.h"
#include "backend/Interfaces.h"
#include "foundation/Context.h"
#include "foundation/Logger.h"

namespace backend {

class DunmereAccountsService final : public foundation::Implements<IDunmereAccountsService> {
 public:
  DunmereAccountsService(IServerCallQueue& calls, IDunmereInstallationService& installation, const app::IBuildInfoProvider& build,
                         foundation::ILogger& logger, foundation::IDisposer& disposer)
      : calls_(calls), installation_(installation), build_(build), logger_(logger), disposer_(disposer) {}

  foundation::Promise<> RegisterAccount(AuthenticationProvider provider, const std::string& accountId) override {
    return Link(provider, accountId, true);
  }
  foundation::Promise<> RegisterAccountConflictSafe(AuthenticationProvider provider, const std::string& accountId) override {
    return Link(provider, accountId, false);
  }

 private:
  foundation::Promise<> Link(AuthenticationProvider provider, const std::string& accountId, bool switches);
  void SwitchTo(const std::string& player, const foundation::Resolver<>& result);
  void Fail(const foundation::Resolver<>& result, const std::exception_ptr& error);
  std::shared_ptr<IServerCall> Post(const std::string& path, std::string body);

  IServerCallQueue& calls_;
  IDunmereInstallationService& installation_;
  const app::IBuildInfoProvider& build_;
  foundation::ILogger& logger_;
  foundation::IDisposer& disposer_;
};

}  // namespace backend
