// Loading and saving a late game of about 1 MB, step by step and as a whole.
#include <benchmark/benchmark.h>

#include "../tests/savegame/LateGame.h"
#include "engine/Files.h"
#include "foundation/Clock.h"
#include "savegame/GzipCompression.h"
#include "savegame/MigrationService.h"
#include "savegame/SavegameFactory.h"

namespace savegame {
namespace {

const std::string& Text() {
  static const std::string text = ToText(ToJson(LateGame()));
  return text;
}

// The first version had one station, so that only its items can make it as large.
std::string FirstVersion() {
  Json savegame = ParseJson(engine::ReadFile(SOURCE_DIR "/tests/savegame/fixtures/version1.json").value());
  Json& items = savegame["Data"]["FireStationSavegame"]["Lobby"]["Items"];
  for (int i = 0; i < 35'000; ++i) items.push_back({{"ItemId", 1000 + i}, {"Level", 100}});
  return ToText(savegame);
}

void Report(benchmark::State& state, std::size_t bytes) { state.SetBytesProcessed(state.iterations() * static_cast<std::int64_t>(bytes)); }

void Parse(benchmark::State& state) {
  for (auto _ : state) benchmark::DoNotOptimize(ParseJson(Text()));
  Report(state, Text().size());
}

void Write(benchmark::State& state) {
  const Json json = ParseJson(Text());
  for (auto _ : state) benchmark::DoNotOptimize(ToText(json));
  Report(state, Text().size());
}

void PackPayload(benchmark::State& state) {
  for (auto _ : state) benchmark::DoNotOptimize(Compress(Text()));
  Report(state, Text().size());
}

void ExpandPayload(benchmark::State& state) {
  const std::string payload = Compress(Text());
  for (auto _ : state) benchmark::DoNotOptimize(Decompress(payload));
  Report(state, Text().size());
}

void Load(benchmark::State& state) {
  const std::string payload = Compress(Text());
  for (auto _ : state) benchmark::DoNotOptimize(CreateSavegame(ParseJson(Decompress(payload)), {}));
  Report(state, Text().size());
}

void LoadFirstVersion(benchmark::State& state) {
  const foundation::ManualClock clock(foundation::UnixEpoch);
  const MigrationService migrations(clock, [](const std::string&, int) {});
  const std::string text = FirstVersion();
  const std::string payload = Compress(text);
  for (auto _ : state) {
    Json json = ParseJson(Decompress(payload));
    migrations.Migrate(json, 1);
    benchmark::DoNotOptimize(CreateSavegame(json, {}));
  }
  Report(state, text.size());
}

BENCHMARK(Parse)->Unit(benchmark::kMillisecond);
BENCHMARK(Write)->Unit(benchmark::kMillisecond);
BENCHMARK(PackPayload)->Unit(benchmark::kMillisecond);
BENCHMARK(ExpandPayload)->Unit(benchmark::kMillisecond);
BENCHMARK(Load)->Unit(benchmark::kMillisecond);
BENCHMARK(LoadFirstVersion)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace savegame
