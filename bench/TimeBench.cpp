// The cost of 10,000 countdowns in a frame.
#include <benchmark/benchmark.h>

#include "foundation/CountdownTimer.h"
#include "foundation/Fakes.h"
#include "foundation/FrameScheduler.h"
#include "foundation/SyncedCountdownTimer.h"

namespace foundation {
namespace {

template <class Make>
void Frames(benchmark::State& state, Make make) {
  FakeFrames frames;
  Scheduler scheduler(frames.Clock, frames.Time, frames.Logger, frames.Owner);
  Disposer owner;
  std::vector<std::unique_ptr<ICountdownTimer>> countdowns;
  std::vector<std::unique_ptr<ISyncedCountdownTimer>> synced;
  for (int i = 0; i < 10'000; ++i) {
    make(frames, scheduler, owner, countdowns, synced);
    if (i % 2'500 == 0) frames.Pass(1.0 / 60, 1.0 / 60);
  }
  for (auto _ : state) frames.Pass(1.0 / 60, 1.0 / 60);
  owner.Dispose();
  FreeEnded();
}

void RunningCountdowns(benchmark::State& state) {
  Frames(state, [](auto& frames, auto&, auto& owner, auto& countdowns, auto&) {
    countdowns.push_back(std::make_unique<CountdownTimer>(FrameTimeType::ScaledTime, frames.Time, owner));
    countdowns.back()->StartFromNow(1e9);
  });
}
BENCHMARK(RunningCountdowns)->Unit(benchmark::kMicrosecond);

void SyncedCountdowns(benchmark::State& state) {
  Frames(state, [](auto& frames, auto& scheduler, auto& owner, auto&, auto& synced) {
    synced.push_back(std::make_unique<SyncedCountdownTimer>(VirtualTimeProviderType::SystemTime, frames.Clock, scheduler, frames.Time,
                                                            frames.Dispatcher, owner));
    synced.back()->StartFromNow(1e9);
  });
}
BENCHMARK(SyncedCountdowns)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace foundation
