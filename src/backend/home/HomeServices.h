// The services that the game brings along, as nobody runs any for it. Their requests never leave the program: the handler of the method
// and path answers what a server would, in the next frame. The clients don't know it. Only who names a host, as the configuration of
// analytics may, asks that host.
//
//   class HomeWeather final : public Implements<IHomeService> {  // bound in HomeServicesInstaller
//    public:
//     std::vector<HomeRoute> Routes() override {
//       return {{"GET", "/v1/cities/*/weather", [this](const HomeRequest& request) { return Weather(request.Parts[0]); }}};
//     }
//   };
//
// The program firehouse_services puts the same handlers behind a real HTTP server, and so do the tests. So a request is outside
// input: whatever a handler throws over it becomes an answer, 400 for bad JSON and 500 for the rest.
#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/program/CurlHttpClient.h"
#include "foundation/Context.h"
#include "foundation/Dispatcher.h"
#include "foundation/Promise.h"

namespace backend {

struct HomeRequest {
  std::vector<std::string> Parts;            // what stands in the place of each *, decoded
  std::map<std::string, std::string> Query;  // decoded
  const engine::HttpRequest& Whole;          // ends when the handler returns
};

// A handler answers at once, or with a promise when it has to wait for something.
struct HomeAnswer : foundation::Promise<engine::HttpResponse> {
  HomeAnswer(engine::HttpResponse answer) : Promise(Resolve(std::move(answer))) {}
  HomeAnswer(const Promise& answer) : Promise(answer) {}
};

struct HomeRoute {
  std::string Method;
  std::string Path;  // a * stands for one part between slashes, never an empty one
  std::function<HomeAnswer(const HomeRequest&)> Answer;
};

// One of the services. Its handlers run on the main thread, so they are quick; what takes longer happens on a Worker.
class IHomeService {
 public:
  virtual ~IHomeService() = default;
  virtual std::vector<HomeRoute> Routes() = 0;
};

class HomeServices final : public foundation::Implements<engine::IHttpClient> {
 public:
  HomeServices(foundation::IDispatcher& dispatcher, foundation::ILogger& logger, foundation::All<IHomeService> services,
               foundation::IDisposer& disposer);

  void Send(foundation::IDisposer& owner, engine::HttpRequest request, std::function<void(const engine::HttpResponse&)> onAnswer) override;
  bool IsWaiting() const override { return outside_ && outside_->IsWaiting(); }
  // For a program that serves the answers to others. Never rejected: a failure is an answer, too.
  foundation::Promise<engine::HttpResponse> Answer(const engine::HttpRequest& request) const;

 private:
  HomeAnswer Find(const engine::HttpRequest& request) const;
  int StatusOf(const std::exception_ptr& error) const;

  foundation::IDispatcher& dispatcher_;
  foundation::ILogger& logger_;
  foundation::IDisposer& disposer_;
  std::vector<HomeRoute> routes_;
  std::optional<engine::CurlHttpClient> outside_;  // once somebody has named a host
};

}  // namespace backend
