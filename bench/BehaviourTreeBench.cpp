// What 60 people cost in a frame, each living by a tree.
#include <benchmark/benchmark.h>

#include <memory>

#include "staff/FirefighterDay.h"

namespace staff {
namespace {

// Everybody is on the way to somewhere. With nobody at all, the frame itself is measured.
void PeopleOnTheirWay(benchmark::State& state) {
  TreeTime time;
  std::vector<std::unique_ptr<FirefighterOnPaper>> people;
  for (int i = 0; i < state.range(0); ++i) people.push_back(std::make_unique<FirefighterOnPaper>(time, EmergencyStaffActivity::Idle));
  time.Frames.Pass(1, 1.0 / 60);
  for (auto _ : state) time.Frames.Pass(1.0 / 60, 1.0 / 60);
}
BENCHMARK(PeopleOnTheirWay)->Arg(0)->Arg(60);

// Everybody gets what they were waiting for and goes on to the next thing, from alarm to alarm.
void PeopleArriving(benchmark::State& state) {
  TreeTime time;
  std::vector<std::unique_ptr<FirefighterOnPaper>> people;
  for (int i = 0; i < 60; ++i) people.push_back(std::make_unique<FirefighterOnPaper>(time, EmergencyStaffActivity::Idle));
  time.Frames.Pass(1, 1.0 / 60);
  for (auto _ : state) {
    for (const auto& person : people) {
      person->Notes.clear();
      person->Done.Publish();
      if (person->CurrentState.Value() == EmergencyStaffState::Idling) person->CurrentState.Set(EmergencyStaffState::Deploying);
      if (person->CurrentState.Value() == EmergencyStaffState::Deployed) person->CurrentState.Set(EmergencyStaffState::Cooldown);
    }
    time.Frames.Pass(0.034, 0.034);
  }
}
BENCHMARK(PeopleArriving)->Unit(benchmark::kMicrosecond);

void TreesMadeAndFreed(benchmark::State& state) {
  TreeTime time;
  for (auto _ : state) {
    FirefighterOnPaper person(time, EmergencyStaffActivity::Idle);
    time.Frames.Next();
  }
}
BENCHMARK(TreesMadeAndFreed)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace staff
