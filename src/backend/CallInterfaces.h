// Asks the services for something and doesn't give up easily: a call waits for a connection and is tried again after a failure.
//
//   calls.Request({.Method = "PUT", .Path = "/v1/games/" + game + "/players/" + PercentEncode(player) + "/savegame", .Body = text})
//       ->OnSuccess(disposer_, [this](const HttpResponse& answer) { Remember(answer.Header("X-Savegame-Version")); })
//       .OnError(disposer_, [this](const std::exception_ptr& error) { ... });  // a DunmereRequestException if somebody answered
//
// - Everything is told on the main thread. Whoever comes late hears what has happened at once, time-outs excepted.
// - What goes into a path from outside is encoded first. The address and the key are added here.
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

// How patient a call is.
struct RemoteAccessConfig {
  int MaxRetryCount = 0;
  int TimeoutSeconds = 0;
  int TimeUntilRetrySeconds = 0;
  FIELDS(MaxRetryCount, TimeoutSeconds, TimeUntilRetrySeconds)
};

struct DunmereServerCallRequest {
  std::string Method = "GET";
  std::string Path;  // from its first slash on
  std::string Body{};
  engine::HttpHeaders Headers{};
  bool AlwaysRetryOnTimeout = false;             // else as often as after errors
  std::optional<RemoteAccessConfig> Patience{};  // that of all calls when empty
  // Throws when an answer makes no sense, which then is a failure like any other.
  std::function<void(const engine::HttpResponse&)> Check{};
};

// A server refused, or none was reached. The text never says what was asked or answered, as it goes to the log.
struct DunmereRequestException : std::runtime_error {
  explicit DunmereRequestException(engine::HttpResponse answer);
  const engine::HttpResponse Answer;
};

class IServerCall {
 public:
  virtual ~IServerCall() = default;
  virtual IServerCall& OnSent(foundation::IDisposer& owner, std::function<void()> action) = 0;  // at each attempt
  virtual IServerCall& OnSuccess(foundation::IDisposer& owner, std::function<void(const engine::HttpResponse&)> action) = 0;
  // After the last attempt.
  virtual IServerCall& OnError(foundation::IDisposer& owner, std::function<void(const std::exception_ptr&)> action) = 0;
  // It was given up, or the queue ended, before an answer came.
  virtual IServerCall& OnCancel(foundation::IDisposer& owner, std::function<void()> action) = 0;
  // At each attempt that nobody answers in time.
  virtual IServerCall& OnTimeout(foundation::IDisposer& owner, std::function<void()> action) = 0;
  // It isn't sent any more. What is under way may have arrived.
  virtual void Cancel() = 0;
};

class IServerCallQueue {
 public:
  virtual ~IServerCallQueue() = default;
  // The call goes on whether or not the caller keeps it, until somebody cancels it.
  virtual std::shared_ptr<IServerCall> Request(DunmereServerCallRequest request) = 0;
};

}  // namespace backend
