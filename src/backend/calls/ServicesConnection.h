// Whether the services can be reached: always if they run on this device, otherwise while it has a network.
#pragma once

#include "app/Interfaces.h"
#include "backend/Interfaces.h"
#include "backend/calls/ServicesAddress.h"
#include "foundation/Context.h"
#include "foundation/ReactiveProperty.h"

namespace backend {

class ServicesConnection final : public foundation::Implements<IConnectionProvider> {
 public:
  ServicesConnection(const ServicesAddress& address, app::INetworkConnectionProvider& device, foundation::IDisposer& disposer)
      : isConnected_(
            CombineLatest(device.IsConnected(), isCut_,
                          [always = address.IsOnThisDevice](bool hasNetwork, bool isCut) { return (always || hasNetwork) && !isCut; }),
            disposer) {}

  const foundation::ReactiveProperty<bool>& IsConnected() const override { return isConnected_; }
  // Simulates a lost connection.
  void Cut(bool isCut) { isCut_.Set(isCut); }

 private:
  foundation::ReactiveProperty<bool> isCut_{false};
  foundation::ReactiveProperty<bool> isConnected_;
};

}  // namespace backend
