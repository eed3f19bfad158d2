// Work that would hold up a frame: it runs on a thread of its own and answers on the main one.
//
//   Worker worker_;  // a member; whatever its work uses is declared before it
//   worker_.Run([text] { return Compress(text); })
//       .Then(disposer_, [this](const std::string& packed) { Send(packed); }, [this](const std::exception_ptr& error) { ... });
//
// - The answer comes at the start of a frame, and not at all when the owner given to Then has ended. An error is an answer too.
// - Work follows work in the order of asking. What may take long, as a request to a server does, has a Worker of its own.
// - The work captures copies of plain data: everything else belongs to the main thread.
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
  ~Worker();  // first finishes what waits; nobody is told any more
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

  // Waits until everything is done, and tells the answers.
  void Flush();

 private:
  struct Job {
    std::function<void()> Work;                             // on the thread
    std::function<void(const std::exception_ptr&)> Answer;  // on the main thread, with the error if there was one
    std::exception_ptr Error{};
  };
  void Add(Job job);
  void Loop();
  void TellAnswers();

  IDispatcher& dispatcher_;
  ILogger& logger_;
  const std::shared_ptr<bool> life_ = std::make_shared<bool>(true);  // read and written on the main thread

  std::mutex mutex_;  // guards what follows
  std::condition_variable changed_;
  std::deque<Job> waiting_;
  bool isWorking_ = false;
  bool isEnding_ = false;
  std::vector<Job> done_;  // freed on the main thread, as what they captured may belong there

  std::thread thread_;  // begins when all else is there
};

}  // namespace foundation
