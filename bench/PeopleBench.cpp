// The cost of the people of three busy stations in a frame without a window: 48 firefighters and 9 phone operators.
#include <benchmark/benchmark.h>

#include "staff/LivingCity.h"

namespace staff {
namespace {

// Without people, this measures the frame itself.
void FrameWithPeople(benchmark::State& state) {
  LivingCity city({static_cast<int>(state.range(0)), {}}, 3, 3);
  city.Live(60);
  for (auto _ : state) city.Live(1 / 60.0, 1 / 60.0);
}
BENCHMARK(FrameWithPeople)->Arg(0)->Arg(16);

// All people walk a way that is already known.
void FrameWhileAllWalk(benchmark::State& state) {
  LivingCity city({16, {}}, 3, 3);
  city.Live(1);
  engine::Crowd& crowd = city.Get<engine::Crowd>();
  std::deque<engine::NavigationAgent> people;
  foundation::Disposer owner;
  for (int i = 0; i < 60; ++i) {
    engine::NavigationAgent& one = people.emplace_back(crowd, engine::MakeNode(owner), owner);
    const glm::vec3 station = city.Get<station::IFireStationViewPool>().GetFireStationViewById(1 + i % 3).Node().WorldPosition();
    one.SetPosition(station + glm::vec3(-2.5f, 0.1f, 6 - 0.2f * static_cast<float>(i / 3)), 0);
    one.SetSpeed(0.001f);
    one.SetDestination(station + glm::vec3(-2.5f, 0.1f, -5), 1);
  }
  for (auto _ : state) city.Frames.Pass(1 / 60.0, 1 / 60.0);
}
BENCHMARK(FrameWhileAllWalk);

}  // namespace
}  // namespace staff
