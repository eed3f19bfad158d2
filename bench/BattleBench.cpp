// A great fire on a phone, in processor time: until the captains' row appears, and for a frame of the battle. The full city runs on behind
// it; GameBench.cpp measures the city's own frame.
#include <benchmark/benchmark.h>

#include "emergencies/Interfaces.h"
#include "items/Interfaces.h"
#include "play/BuyEverything.h"

namespace play {
namespace {

constexpr int Level = 6;

class Town {
 public:
  Town() {
    game_.Savegame().FireEmergencySavegame.CurrentLevel = Level;
    game_.Restart();
    BuyEverything(game_);
    for (const int captain : {1, 2, 3, 4, 5}) game_.Get<captains::ICaptainModelPool>().GetCaptain(captain).GameItem().AddAmount(1);
    game_.Pass(120);
  }
  void Enter() { Fires().CreateBattleContext(Level); }
  void Leave() {
    Fires().LeaveBattleContext();
    game_.Pass(1);
  }
  void Fight() {
    for (engine::Element* card : game_.Find("cards").Children())
      if (!card->HasState("selected")) game_.Tap(*card);
    game_.Tap(game_.Find("start"));
    game_.Pass(4);  // until the water flows
  }
  void Frame() {
    game_.Get<foundation::ManualClock>().Advance(std::chrono::milliseconds(16));
    game_.Get<engine::FrameLoop>().Frame();
  }

 private:
  emergencies::IFireEmergencyFeatureModel& Fires() { return game_.Get<emergencies::IFireEmergencyFeatureModel>(); }

  Game game_{Game::FreshFolder(), {720, 1280}};
};

}  // namespace

static void WayIntoABattle(benchmark::State& state) {
  Town town;
  for (auto _ : state) {
    town.Enter();
    town.Frame();
    state.PauseTiming();
    town.Leave();
    state.ResumeTiming();
  }
}
BENCHMARK(WayIntoABattle)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->Iterations(20);

static void FrameOfABattle(benchmark::State& state) {
  Town town;
  town.Enter();
  town.Fight();
  for (auto _ : state) town.Frame();
}
BENCHMARK(FrameOfABattle)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->Iterations(600);

}  // namespace play
