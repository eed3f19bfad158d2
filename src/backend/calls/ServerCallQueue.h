// Runs the calls. Each attempt has an owner of its own, which ends everything that belongs to the attempt.
#pragma once

#include "backend/CallInterfaces.h"
#include "backend/Interfaces.h"
#include "backend/calls/RemoteAccessConfig.h"
#include "backend/calls/ServicesAddress.h"
#include "foundation/Context.h"
#include "foundation/Logger.h"
#include "foundation/Scheduler.h"

namespace backend {

class ServerCallQueue final : public foundation::Implements<IServerCallQueue> {
 public:
  ServerCallQueue(engine::IHttpClient& http, const IConnectionProvider& connection, const ServicesAddress& address,
                  const RemoteAccessConfig& config, foundation::IUnscaledScheduler& scheduler, foundation::ILogger& logger,
                  foundation::IDisposer& disposer)
      : http_(http),
        connection_(connection),
        address_(address),
        config_(config),
        scheduler_(scheduler),
        logger_(logger),
        disposer_(disposer) {}

  std::shared_ptr<IServerCall> Request(DunmereServerCallRequest request) override;

 private:
  class Call;
  using CallPointer = std::shared_ptr<Call>;
  void Begin(const CallPointer& call);  // starts an attempt
  void Send(const CallPointer& call, foundation::Disposer& attempt);
  void OnAnswer(const CallPointer& call, const engine::HttpResponse& answer);
  void OnTimeout(const CallPointer& call);
  void RetryOrFail(const CallPointer& call, bool retries, const std::exception_ptr& error);

  engine::IHttpClient& http_;
  const IConnectionProvider& connection_;
  const ServicesAddress& address_;
  const RemoteAccessConfig& config_;
  foundation::IUnscaledScheduler& scheduler_;
  foundation::ILogger& logger_;
  foundation::IDisposer& disposer_;
};

}  // namespace backend
