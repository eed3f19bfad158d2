// Runs slow work on a thread of its own, so that it doesn't delay a frame. The result arrives on the main thread.
//
//   Worker worker_;  // a member, declared after everything that its work uses
//   worker_.Run([text] { return Compress(text); })
//       .Then(disposer_, [this](const std::string& packed) { Send(packed); }, [this](const std::exception_ptr& error) { ... });
//
// - The result arrives at the start of a frame, unless the owner given to Then has ended. An exception rejects the promise.
// - Jobs run one after the other, in the order of the calls. Slow ones, such as requests to a server, need a Worker of their own.
// - The work may capture only copies of plain data: everything else belongs to the main thread.
#pragma once

#include <condition_variable>
#include <deque>
#include <exception>
#include <functional>
#include <memory>
#include <mutex>
#include <optional>
#include <thread>
#include <type_traits>
#include <utility>
#include <vector>

#include "foundation/Dispatcher.h"
#include "foundation/Promise.h"

namespace foundation {

class Worker {
 public:
  Worker(IDispatcher& dispatcher, ILogger& logger);
  ~Worker();  // finishes the waiting jobs first, but delivers no results
  Worker(const Worker&) = delete;
  Worker& operator=(const Worker&) = delete;

  template <class F>
  auto Run(F work) {
    using Result = std::invoke_result_t<F&>;
    using Value = std::conditional_t<std::is_void_v<Result>, Unit, Result>;
    const auto value = std::make_shared<std::optional<Value>>();
    const Resolver<Value> answer;
    Add({[work = std::move(work), value]() mutable {
           if constexpr (std::is_void_v<Result>) {
             work();
             value->emplace();
           } else {
             value->emplace(work());
           }
         },
         [value, answer](const std::exception_ptr& error) { error ? answer.Reject(error) : answer.Resolve(std::move(**value)); }});
    return answer.Promise();
  }

  // Waits until all jobs are done, and delivers their results.
  void Flush();

 private:
  struct Job {
    std::function<void()> Work;                             // on the worker's thread
    std::function<void(const std::exception_ptr&)> Answer;  // on the main thread, with the exception or null
    std::exception_ptr Error{};
  };
  void Add(Job job);
  void Loop();
  void DeliverResults();

  IDispatcher& dispatcher_;
  ILogger& logger_;
  const std::shared_ptr<bool> life_ = std::make_shared<bool>(true);  // read and written on the main thread

  std::mutex mutex_;  // guards the members up to done_
  std::condition_variable changed_;
  std::deque<Job> waiting_;
  bool isWorking_ = false;
  bool isEnding_ = false;
  std::vector<Job> done_;  // freed on the main thread, because their captures may belong there

  std::thread thread_;  // the last member, because the thread uses all others
};

}  // namespace foundation
