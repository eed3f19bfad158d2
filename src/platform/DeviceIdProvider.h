// Identifies this device. Desktops don't reveal an id, so the game creates one and stores it: each data folder counts as a device.
#pragma once

#include "engine/program/PreferenceStore.h"
#include "foundation/Context.h"
#include "foundation/Guid.h"
#include "platform/Interfaces.h"

namespace platform {

class DeviceIdProvider final : public foundation::Implements<IDeviceIdProvider> {
 public:
  explicit DeviceIdProvider(engine::PreferenceStore& preferences) : preferences_(preferences) {}
  std::string GetDeviceId() override {
    constexpr const char* key = "DeviceId";
    if (!preferences_.HasKey(key)) preferences_.Set(key, foundation::NewGuid());
    return preferences_.Get(key, std::string());
  }

 private:
  engine::PreferenceStore& preferences_;
};

}  // namespace platform
