#pragma once

#include "backend/Interfaces.h"
#include "foundation/Context.h"
#include "foundation/ReactiveProperty.h"

namespace backend {

// Makes this device known as soon as the services can be reached, and tries again whenever they come back.
class DunmereInitializationService final : public foundation::Implements<foundation::IInitializable> {
 public:
  DunmereInitializationService(IDunmereInstallationService& installation, const IConnectionProvider& connection,
                               foundation::IDisposer& disposer)
      : installation_(installation), connection_(connection), disposer_(disposer) {}

  void Initialize() override {
    CombineLatest(connection_.IsConnected(), installation_.IsInstalled()).Subscribe(disposer_, [this](bool isConnected, bool isInstalled) {
      if (isConnected && !isInstalled) installation_.Install().Handle(disposer_, [](const std::exception_ptr&) {});  // it is in the log
    });
  }

 private:
  IDunmereInstallationService& installation_;
  const IConnectionProvider& connection_;
  foundation::IDisposer& disposer_;
};

}  // namespace backend
