// Requests to the services. A call waits for a connection and is repeated after a failure.
//
//   calls.Request({.Method = "PUT", .Path = "/v1/games/" + game + "/players/" + PercentEncode(player) + "/savegame", .Body = text})
//       ->OnSuccess(disposer_, [this](const HttpResponse& answer) { Remember(answer.Header("X-Savegame-Version")); })
//       .OnError(disposer_, [this](const std::exception_ptr& error) { ... });  // a DunmereRequestException if the server refused
//
// - All callbacks run on the main thread. A late subscriber receives the outcome at once, except for time-outs.
// - Encode outside values that become part of a path. The queue adds the address and the key.
#pragma once

#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>

#include "engine/program/HttpClient.h"
#include "foundation/Fields.h"

namespace backend {

// Time-out and retries of a call.
struct RemoteAccessConfig {
  int MaxRetryCount = 0;
  int TimeoutSeconds = 0;
  int TimeUntilRetrySeconds = 0;
  FIELDS(MaxRetryCount, TimeoutSeconds, TimeUntilRetrySeconds)
};

struct DunmereServerCallRequest {
  std::string Method = "GET";
  std::string Path;  // begins with a slash
  std::string Body{};
  engine::HttpHeaders Headers{};
  bool AlwaysRetryOnTimeout = false;             // otherwise MaxRetryCount limits these retries, too
  std::optional<RemoteAccessConfig> Patience{};  // empty for the queue's default
  // Throws if a response is invalid. The attempt then counts as failed.
  std::function<void(const engine::HttpResponse&)> Check{};
};

// A server refused the request, or none was reached. The text is logged, so it never contains the request or the response.
struct DunmereRequestException : std::runtime_error {
  explicit DunmereRequestException(engine::HttpResponse answer);
  const engine::HttpResponse Answer;
};

class IServerCall {
 public:
  virtual ~IServerCall() = default;
  virtual IServerCall& OnSent(foundation::IDisposer& owner, std::function<void()> action) = 0;  // at each attempt
  virtual IServerCall& OnSuccess(foundation::IDisposer& owner, std::function<void(const engine::HttpResponse&)> action) = 0;
  // Runs the action when the last attempt has failed.
  virtual IServerCall& OnError(foundation::IDisposer& owner, std::function<void(const std::exception_ptr&)> action) = 0;
  // Runs the action if the call is cancelled, or the queue ends, before a response comes.
  virtual IServerCall& OnCancel(foundation::IDisposer& owner, std::function<void()> action) = 0;
  // Runs the action each time that an attempt times out.
  virtual IServerCall& OnTimeout(foundation::IDisposer& owner, std::function<void()> action) = 0;
  // Stops further attempts. A request that is under way may still arrive.
  virtual void Cancel() = 0;
};

class IServerCallQueue {
 public:
  virtual ~IServerCallQueue() = default;
  // The call continues until it is cancelled, even if the caller drops the pointer.
  virtual std::shared_ptr<IServerCall> Request(DunmereServerCallRequest request) = 0;
};

}  // namespace backend
