// Sends requests to servers, in parallel on one thread of their own. Each frame passes on the answers that have arrived.
//
// Certificates are always checked, redirections aren't followed, and the program doesn't wait for requests when it ends.
#pragma once

#include <list>
#include <memory>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/program/HttpClient.h"
#include "foundation/Context.h"
#include "foundation/Dispatcher.h"

namespace engine {

class CurlHttpClient final : public foundation::Implements<IHttpClient> {
 public:
  CurlHttpClient(foundation::IDispatcher& dispatcher, foundation::IDisposer& disposer);
  ~CurlHttpClient() override;

  void Send(foundation::IDisposer& owner, HttpRequest request, std::function<void(const HttpResponse&)> onAnswer) override;
  bool IsWaiting() const override { return !transfers_.empty(); }

 private:
  struct Transfer;
  void Loop();
  void HandOut();

  std::list<std::unique_ptr<Transfer>> transfers_;  // used only by the main thread
  void* const multi_;                               // used only by thread_ while it runs

  std::mutex mutex_;  // guards waiting_, done_ and isEnding_
  std::vector<Transfer*> waiting_;
  std::vector<Transfer*> done_;
  bool isEnding_ = false;

  std::thread thread_;  // last, because it uses the other members at once
};

}  // namespace engine
