// The cost of a frame of the whole game, without a window and on a phone: in a new and a complete first city, and in a full event city.
// To measure the start: time build/release/firehouse --headless --run 1 --shot city.png
#include <benchmark/benchmark.h>
#include <sys/resource.h>

#include "play/BuyEverything.h"
#include "play/EventVisit.h"

namespace play {
namespace {

constexpr glm::ivec2 Phone(720, 1280);

double Megabytes() {
  rusage usage{};
  ::getrusage(RUSAGE_SELF, &usage);
  return static_cast<double>(usage.ru_maxrss) / 1024;
}

enum City { New, Full, FullEventCity };

class Guest final : public EventVisit {
 public:
  explicit Guest(glm::ivec2 size) : EventVisit(size) { Enter(); }
  Game& Visited() { return game_; }

 private:
  void TestBody() override {}
};

void PassFrames(benchmark::State& state, Game& game) {
  if (state.range(0) != New) {
    BuyEverything(game);
    game.Restart();  // closes the panels of an event
    game.Pass(120);  // until all people are busy
  }
  auto& clock = game.Get<foundation::ManualClock>();
  auto& loop = game.Get<engine::FrameLoop>();
  for (auto _ : state) {
    clock.Advance(std::chrono::milliseconds(16));
    loop.Frame();
  }
  state.counters["peak MB"] = Megabytes();
}

void PassFrames(benchmark::State& state, glm::ivec2 size) {
  if (state.range(0) == FullEventCity) {
    Guest guest(size);
    return PassFrames(state, guest.Visited());
  }
  Game game(Game::FreshFolder(), size);
  PassFrames(state, game);
}

}  // namespace

static void FrameWithoutAWindow(benchmark::State& state) { PassFrames(state, {0, 0}); }
BENCHMARK(FrameWithoutAWindow)->ArgName("city")->DenseRange(New, FullEventCity)->Unit(benchmark::kMicrosecond);

static void FrameOnAPhone(benchmark::State& state) { PassFrames(state, Phone); }
BENCHMARK(FrameOnAPhone)->ArgName("city")->DenseRange(New, FullEventCity)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();

}  // namespace play
