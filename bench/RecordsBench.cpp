// A late savegame, 1 MB of JSON. The main thread only copies it to save.
#include <benchmark/benchmark.h>

#include "../tests/savegame/LateGame.h"
#include "savegame/SavegameFactory.h"

namespace savegame {

static void TextToRecords(benchmark::State& state) {
  const std::string text = foundation::ToText(ToJson(LateGame()));
  for (auto _ : state) benchmark::DoNotOptimize(CreateSavegame(foundation::ParseJson(text), {}));
  state.SetBytesProcessed(state.iterations() * static_cast<std::int64_t>(text.size()));
}
BENCHMARK(TextToRecords)->Unit(benchmark::kMillisecond);

static void RecordsToText(benchmark::State& state) {
  const Savegame savegame = LateGame();
  for (auto _ : state) benchmark::DoNotOptimize(foundation::ToText(ToJson(savegame)));
}
BENCHMARK(RecordsToText)->Unit(benchmark::kMillisecond);

static void CopyRecords(benchmark::State& state) {
  const Savegame savegame = LateGame();
  for (auto _ : state) benchmark::DoNotOptimize(Savegame(savegame));
}
BENCHMARK(CopyRecords)->Unit(benchmark::kMillisecond);

}  // namespace savegame
