// Registers this device with the accounts service, which returns the player's id. The id is stored and never requested again.
#pragma once

#include <optional>

#include "app/Interfaces.h"
#include "backend/AccountInterfaces.h"
#include "backend/CallInterfaces.h"
#include "backend/Interfaces.h"
#include "foundation/Context.h"
#include "foundation/Logger.h"
#include "foundation/ReactiveProperty.h"
#include "platform/Interfaces.h"

namespace backend {

class DunmereInstallationService final : public foundation::Implements<IDunmereInstallationService> {
 public:
  DunmereInstallationService(IServerCallQueue& calls, IVelmoraIdStorage& storage, platform::IDeviceIdProvider& device,
                             const app::IBuildInfoProvider& build, const platform::IRuntimePlatformService& platform,
                             foundation::ILogger& logger, foundation::IDisposer& disposer);

  const foundation::ReactiveProperty<bool>& IsInstalled() const override { return isInstalled_; }
  const foundation::ReactiveProperty<std::string>& VelmoraId() const override { return velmoraId_; }
  foundation::Promise<> Install() override;
  void OverrideVelmoraId(const std::string& id) override;

 private:
  IServerCallQueue& calls_;
  IVelmoraIdStorage& storage_;
  platform::IDeviceIdProvider& device_;
  const app::IBuildInfoProvider& build_;
  const platform::IRuntimePlatformService& platform_;
  foundation::ILogger& logger_;
  foundation::IDisposer& disposer_;
  foundation::ReactiveProperty<std::string> velmoraId_;
  foundation::ReactiveProperty<bool> isInstalled_;
  std::optional<foundation::Promise<>> installing_;  // set while it runs
};

}  // namespace backend
