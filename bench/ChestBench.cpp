// The cost of opening the largest chest: its contents, the cards of its captains, and all subscribers.
#include <benchmark/benchmark.h>

#include "captains/ChestInterfaces.h"
#include "play/Game.h"

static void OpenMegaChest(benchmark::State& state) {
  play::Game game;
  auto& chests = game.Get<captains::IChestGameItemProcessor>();
  for (auto _ : state) chests.Process(3);
}
BENCHMARK(OpenMegaChest)->Iterations(200)->Unit(benchmark::kMicrosecond);  // before any captain reaches the highest level
