// Logs the device in to a further service and keeps it logged in. That service doesn't run for this game: without an
// IAuthenticationConnection, nothing happens.
#pragma once

#include "backend/AccountInterfaces.h"
#include "backend/Interfaces.h"
#include "backend/accounts/PlayFabIdStorage.h"
#include "foundation/Context.h"
#include "foundation/Logger.h"
#include "foundation/ReactiveProperty.h"
#include "foundation/Scheduler.h"

namespace backend {

class IAuthenticationConnection {
 public:
  virtual ~IAuthenticationConnection() = default;
  virtual foundation::Promise<std::string> Authenticate() = 0;  // the id of the account
  virtual bool IsLoggedIn() const = 0;                          // as its client sees it
};

class PlayFabAuthenticationService final : public foundation::Implements<IPlayFabAuthenticationService, foundation::IInitializable> {
 public:
  static constexpr foundation::Ticks RetryInterval = std::chrono::seconds(30), PollingInterval = std::chrono::minutes(1);

  PlayFabAuthenticationService(IAuthenticationConnection* service, const IConnectionProvider& connection, PlayFabIdStorage& storage,
                               foundation::IUnscaledScheduler& scheduler, foundation::ILogger& logger, foundation::IDisposer& disposer)
      : service_(service), connection_(connection), storage_(storage), scheduler_(scheduler), logger_(logger), next_(disposer) {}

  void Initialize() override { PerformAuthentication(); }
  const foundation::ReactiveProperty<bool>& IsAuthenticated() const override { return isAuthenticated_; }
  const foundation::ReactiveProperty<std::string>& AuthenticationId() const override { return authenticationId_; }
  void PerformAuthentication() override {
    if (!service_) return;
    next_.Reset();
    service_->Authenticate().Then(
        next_, [this](const std::string& id) { OnLogin(id); }, [this](const std::exception_ptr& error) { OnError(error); });
  }

 private:
  void OnLogin(const std::string& id) {
    isAuthenticated_.Set(true);
    storage_.Store(id);
    authenticationId_.Set(id);
    Watch(PollingInterval);
  }
  void OnError(const std::exception_ptr& error) {
    const bool isConnected = connection_.IsConnected().Value();
    if (isConnected) logger_.Error(error, "The device could not log in");
    Watch(isConnected ? RetryInterval : PollingInterval);
  }
  // Logs in again when that is necessary and possible.
  void Watch(foundation::Ticks interval) {
    next_.Reset();
    const auto look = [this] {
      if (connection_.IsConnected().Value() && !(isAuthenticated_.Value() && service_->IsLoggedIn())) PerformAuthentication();
    };
    scheduler_.Repeat(next_, interval, interval, look);
    connection_.IsConnected().Skip(1).Subscribe(next_, look);
  }

  IAuthenticationConnection* const service_;
  const IConnectionProvider& connection_;
  PlayFabIdStorage& storage_;
  foundation::IUnscaledScheduler& scheduler_;
  foundation::ILogger& logger_;
  foundation::ReactiveProperty<bool> isAuthenticated_;
  foundation::ReactiveProperty<std::string> authenticationId_;
  foundation::CustomLifecycle next_;  // the running attempt, or the wait for the next one
};

}  // namespace backend
