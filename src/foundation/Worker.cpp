#include "foundation/Worker.h"

namespace foundation {

Worker::Worker(IDispatcher& dispatcher, ILogger& logger) : dispatcher_(dispatcher), logger_(logger), thread_([this] { Loop(); }) {}

Worker::~Worker() {
  *life_ = false;
  {
    const std::lock_guard lock(mutex_);
    isEnding_ = true;
  }
  changed_.notify_all();
  thread_.join();
}

void Worker::Add(Job job) {
  {
    const std::lock_guard lock(mutex_);
    waiting_.push_back(std::move(job));
  }
  changed_.notify_all();
}

void Worker::Flush() {
  {
    std::unique_lock lock(mutex_);
    changed_.wait(lock, [this] { return waiting_.empty() && !isWorking_; });
  }
  DeliverResults();
}

void Worker::Loop() {
  std::unique_lock lock(mutex_);
  while (true) {
    changed_.wait(lock, [this] { return isEnding_ || !waiting_.empty(); });
    if (waiting_.empty()) return;
    Job job = std::move(waiting_.front());
    waiting_.pop_front();
    isWorking_ = true;
    lock.unlock();

    try {
      job.Work();
    } catch (...) {
      job.Error = std::current_exception();
    }

    lock.lock();
    done_.push_back(std::move(job));
    dispatcher_.Post([this, life = life_] {
      if (*life) DeliverResults();
    });
    isWorking_ = false;
    changed_.notify_all();
  }
}

void Worker::DeliverResults() {
  std::vector<Job> done;
  {
    const std::lock_guard lock(mutex_);
    done.swap(done_);
  }
  for (const Job& job : done) logger_.Guard("A callback for a worker's result", [&] { job.Answer(job.Error); });
}

}  // namespace foundation
