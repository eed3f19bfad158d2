#pragma once

#include <chrono>

#include "app/Interfaces.h"
#include "foundation/Context.h"
#include "foundation/Scheduler.h"

namespace app {

class NetworkConnectionProvider final : public foundation::Implements<INetworkConnectionProvider> {
 public:
  NetworkConnectionProvider(foundation::IUnscaledScheduler& scheduler, foundation::IDisposer& disposer)
      : networkState_(engine::FindReachability()),
        isConnected_(
            networkState_.Select([](engine::NetworkReachability state) { return state != engine::NetworkReachability::NotReachable; }),
            disposer) {
    constexpr auto Second = std::chrono::seconds(1);  // asking the system in every frame would be slow
    scheduler.Repeat(disposer, Second, Second, [this] { networkState_.Set(engine::FindReachability()); });
  }

  const foundation::ReactiveProperty<bool>& IsConnected() const override { return isConnected_; }
  const foundation::ReactiveProperty<engine::NetworkReachability>& NetworkState() const override { return networkState_; }

 private:
  foundation::ReactiveProperty<engine::NetworkReachability> networkState_;
  foundation::ReactiveProperty<bool> isConnected_;
};

}  // namespace app
