#include "foundation/FrameScheduler.h"

#include <algorithm>
#include <memory>
#include <tuple>

namespace foundation {

// Ends with its owner. Then it leaves the list and frees itself.
struct Timers::Timer final : Disposable {
  Timer(Timers& list, Ticks due, std::optional<Ticks> interval, std::function<void()> action)
      : list(list), due(due), interval(interval), action(std::move(action)) {}

  void Dispose() override {
    if (ended) return;
    ended = true;
    list.waiting_.erase(this);
    FreeLater(std::unique_ptr<Disposable>(this));
  }

  Timers& list;
  Ticks due;
  std::uint64_t number = list.count_++;  // of those due at the same time, the first added runs first
  const std::optional<Ticks> interval;
  const std::function<void()> action;
  bool ended = false;
};

bool Timers::Earlier::operator()(const Timer* a, const Timer* b) const { return std::tie(a->due, a->number) < std::tie(b->due, b->number); }

Timers::Timers(IFrameTimeProvider& time, FrameTimeType type, ILogger& logger, IDisposer& disposer)
    : logger_(logger), now_(time.Current().Of(type).Now) {
  time.OnUpdate().Subscribe(disposer, [this, type](const FrameTimeData& frame) { Run(frame.Of(type).Now); });
}

Timers::~Timers() {
  while (!waiting_.empty()) (*waiting_.begin())->Dispose();
}

void Timers::Add(IDisposer& owner, Ticks delay, std::optional<Ticks> interval, std::function<void()> action) {
  const auto fit = [](Ticks span) { return std::clamp(span, Ticks{0}, MaxDateTime - MinDateTime); };
  if (interval) interval = fit(*interval);
  auto& timer = *new Timer(*this, now_ + fit(delay), interval, std::move(action));
  waiting_.insert(&timer);
  owner.Add(timer);
}

void Timers::Run(Ticks now) {
  now_ = now;
  const std::uint64_t end = count_;  // timers added meanwhile wait for the next frame
  while (!waiting_.empty()) {
    Timer& timer = **waiting_.begin();
    if (timer.due > now || timer.number >= end) break;
    if (timer.interval) {
      auto place = waiting_.extract(waiting_.begin());
      timer.due = std::max(timer.due + *timer.interval, now);
      timer.number = count_++;
      waiting_.insert(std::move(place));
    } else {
      timer.Dispose();
    }
    logger_.Guard("A timer", timer.action);
  }
}

}  // namespace foundation
