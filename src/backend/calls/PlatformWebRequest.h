// Requests to any server. For the game's own services, see CallInterfaces.h.
#pragma once

#include "backend/CallInterfaces.h"
#include "backend/calls/OperationProgress.h"
#include "foundation/Scheduler.h"

namespace backend {

struct PlatformWebRequestData {
  engine::HttpRequest Request{};
  int MaxRetries = -1;  // -1 for no limit
  foundation::Ticks TimeUntilRetry = std::chrono::seconds(30);
};

class PlatformWebRequestCallExecutor {
 public:
  PlatformWebRequestCallExecutor(engine::IHttpClient& http, foundation::IUnscaledScheduler& scheduler)
      : http_(http), scheduler_(scheduler) {}

  // Rejected with a DunmereRequestException after the last attempt. Cancelled with its owner.
  OperationProgress<engine::HttpResponse> ExecuteServerCall(foundation::IDisposer& owner, const PlatformWebRequestData& data) {
    const foundation::Resolver<engine::HttpResponse> result;
    Attempt(owner, data, 0, result);
    return ToProgress(result.Promise(), owner);
  }

 private:
  void Attempt(foundation::IDisposer& owner, const PlatformWebRequestData& data, int retries,
               const foundation::Resolver<engine::HttpResponse>& result) {
    http_.Send(owner, data.Request, [this, &owner, data, retries, result](const engine::HttpResponse& answer) {
      if (answer.IsOk()) return result.Resolve(answer);
      if (data.MaxRetries >= 0 && retries >= data.MaxRetries) return result.Reject(DunmereRequestException(answer));
      scheduler_.Schedule(owner, data.TimeUntilRetry, [this, &owner, data, retries, result] { Attempt(owner, data, retries + 1, result); });
    });
  }

  engine::IHttpClient& http_;
  foundation::IUnscaledScheduler& scheduler_;
};

}  // namespace backend
