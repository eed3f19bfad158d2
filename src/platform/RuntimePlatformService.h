#pragma once

#include "foundation/Context.h"
#include "platform/Interfaces.h"

namespace platform {

// The desktop's window stands in for an Android phone.
class RuntimePlatformService final : public foundation::Implements<IRuntimePlatformService> {
 public:
  bool IsEditor() const override { return false; }
  bool IsIphone() const override { return false; }
};

}  // namespace platform
