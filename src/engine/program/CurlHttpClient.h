// Requests to servers. They run side by side on one thread of their own; each frame hands out the answers that have come.
//
// Encryption is always checked, redirections are not followed, and nobody waits for requests when the program ends.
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

  std::list<std::unique_ptr<Transfer>> transfers_;  // the main thread's own
  void* const multi_;                               // the thread's own while it runs

  std::mutex mutex_;  // guards what follows
  std::vector<Transfer*> waiting_;
  std::vector<Transfer*> done_;
  bool isEnding_ = false;

  std::thread thread_;  // begins when all else is there
};

}  // namespace engine
