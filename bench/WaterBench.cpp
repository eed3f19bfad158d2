// The cost of the water station in a frame in which all its pumps fill a truck.
#include <benchmark/benchmark.h>

#include "station/DrivingCity.h"
#include "station/water/WaterStationDriveThrough.h"

namespace station {
namespace {

// Includes the cost of an empty frame.
void ShareOutWater(benchmark::State& state) {
  const foundation::ReactiveProperty<double> ocean(1e12);  // no tank gets full
  DrivingCity city(city::CityId::DesertCity);
  city.Stat(StatType::WaterTruckStorage).AddModifier({ocean, foundation::StatModType::Flat}, city.Frames.Owner);
  for (DriveThroughLane& lane : city.Get<WaterStationDriveThroughModel>().Lanes())
    if (state.range(0)) lane.Pump.StartRefill(city.Frames.Owner);
  for (auto _ : state) {
    city.Frames.Clock.Advance(std::chrono::microseconds(16'667));
    city.Frames.Next();
  }
}
BENCHMARK(ShareOutWater)->ArgName("filling")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace station
