#include "backend/LocalServer.h"

#include <httplib.h>

#include <atomic>
#include <future>
#include <thread>
#include <vector>

#include "foundation/json/GzipCompression.h"

namespace backend {

using engine::HttpRequest;
using engine::HttpResponse;

namespace {

// Uses a thread for each connection, so that a silent one doesn't block the others. It times out after some seconds.
class Connections final : public httplib::TaskQueue {
 public:
  void enqueue(std::function<void()> serve) override {
    std::erase_if(served_, [](const auto& one) { return one.wait_for(std::chrono::seconds(0)) == std::future_status::ready; });
    served_.push_back(std::async(std::launch::async, std::move(serve)));
  }
  void shutdown() override { served_.clear(); }  // waits for all connections

 private:
  std::vector<std::future<void>> served_;
};

}  // namespace

struct LocalServer::State {
  void Serve(const httplib::Request& asked, httplib::Response& response) {
    HttpRequest request{.Url = asked.target, .Method = asked.method, .Body = asked.body};
    for (const auto& [name, value] : asked.headers) request.Headers.emplace_back(name, value);
    const auto promise = std::make_shared<std::promise<HttpResponse>>();
    auto future = promise->get_future();
    Dispatcher.Post([answer = Answer, owner = Owner, request = std::move(request), promise] {
      if (!owner->IsDisposed()) answer(request).Then(*owner, [promise](const HttpResponse& found) { promise->set_value(found); });
    });
    HttpResponse answer;
    while (!IsEnding && answer.Status == 0)  // with status 0, the client keeps waiting
      if (future.valid() && future.wait_for(std::chrono::milliseconds(10)) == std::future_status::ready)
        answer = future.get();
      else
        std::this_thread::sleep_for(std::chrono::milliseconds(1));

    response.status = answer.Status;
    std::size_t length = answer.Body.size();
    for (const auto& [name, value] : answer.Headers) {
      if (name == "Content-Length")
        length = std::stoul(value);
      else if (name != "Content-Type")
        response.set_header(name, value);
    }
    if (length == answer.Body.size()) return response.set_content(answer.Body, "application/json");
    response.set_content_provider(length, "application/json", [body = answer.Body](std::size_t at, std::size_t, httplib::DataSink& sink) {
      return at == 0 && sink.write(body.data(), body.size());
    });
  }

  foundation::IDispatcher& Dispatcher;
  const Answerer Answer;
  const std::shared_ptr<foundation::Disposer> Owner = std::make_shared<foundation::Disposer>();
  httplib::Server Server{};
  std::atomic<bool> IsEnding{false};
  int Port = 0;
  std::thread Thread{};
};

LocalServer::LocalServer(foundation::IDispatcher& dispatcher, Answerer answer, int port)
    : state_(new State{dispatcher, std::move(answer)}) {
  httplib::Server& server = state_->Server;
  const auto serve = [state = state_.get()](const httplib::Request& asked, httplib::Response& response) { state->Serve(asked, response); };
  server.new_task_queue = [] { return new Connections; };
  server.set_payload_max_length(foundation::MaxPayloadBytes);  // the limit of the game's own readers
  constexpr const char* everything = ".*";
  server.Get(everything, serve).Post(everything, serve).Put(everything, serve);
  constexpr const char* thisDevice = "127.0.0.1";
  if (port == 0)
    port = server.bind_to_any_port(thisDevice);
  else if (!server.bind_to_port(thisDevice, port))
    port = -1;
  if (port < 0) throw std::runtime_error("The port of the services is taken");
  state_->Port = port;
  state_->Thread = std::thread([&server] { server.listen_after_bind(); });
  while (!server.is_running()) std::this_thread::sleep_for(std::chrono::milliseconds(1));  // stop() has no effect before the server runs
}

LocalServer::~LocalServer() {
  state_->IsEnding = true;
  state_->Owner->Dispose();
  state_->Server.stop();
  state_->Thread.join();
}

std::string LocalServer::Url() const { return "http://127.0.0.1:" + std::to_string(state_->Port); }

}  // namespace backend
