// One tap on an upgrade button, in the first city with everything that stands in it.
#include <benchmark/benchmark.h>

#include "../tests/station/FakeCity.h"
#include "station/CityData.h"
#include "station/ImportEntityProvider.h"

namespace station {

static void UpgradeAFireTruck(benchmark::State& state) {
  CityData data("IdleCity", ImportEntityProvider({SOURCE_DIR "/assets/data"}));
  FakeCity city(data);
  city.Enter();
  IUpgradeableItem& truck = city.Item(AreaType::Garage, 1);
  for (auto _ : state) {
    truck.UpgradeModel().Upgrade();
    if (!truck.UpgradeModel().CanUpgrade().Value()) {
      state.PauseTiming();
      truck.LevelModel().SetLevel(0);
      city.CityCash().Cash().Set(1e12);
      state.ResumeTiming();
    }
  }
}
BENCHMARK(UpgradeAFireTruck)->Unit(benchmark::kMicrosecond);

}  // namespace station
