// A real HTTP server that only this device can reach. It calls the answerer on the main thread, in a frame step.
//
//   LocalServer server(dispatcher, [](const HttpRequest& request) { return HttpResponse{.Status = 200, .Body = "Hello"}; });
//   http.Send(disposer, {.Url = server.Url() + "/greeting"}, ...);
//
// It can simulate faults: with status 0 it never answers, and with a Content-Length above the body's length the connection breaks off.
#pragma once

#include <functional>
#include <memory>
#include <string>

#include "backend/home/HomeServices.h"
#include "engine/program/HttpClient.h"
#include "foundation/Dispatcher.h"

namespace backend {

class LocalServer {
 public:
  using Answerer = std::function<HomeAnswer(const engine::HttpRequest&)>;

  LocalServer(foundation::IDispatcher& dispatcher, Answerer answer, int port = 0);  // any free port if 0
  ~LocalServer();
  LocalServer(const LocalServer&) = delete;
  LocalServer& operator=(const LocalServer&) = delete;

  std::string Url() const;

 private:
  struct State;
  const std::unique_ptr<State> state_;
};

}  // namespace backend
