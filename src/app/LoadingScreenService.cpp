#include "app/LoadingScreenService.h"

#include <algorithm>
#include <limits>
#include <numeric>

namespace app {
namespace {

struct LoadingStep {
  LoadingScreenProcessType ProcessType;
  float TimeoutSeconds;
};
constexpr LoadingStep Steps[] = {
    {LoadingScreenProcessType::ABTestsLoading, 2},
    {LoadingScreenProcessType::LevelSceneLoading, std::numeric_limits<float>::max()},
};
constexpr int StepsCount = std::size(Steps);

}  // namespace

void LoadingScreenService::RunStep(int index) {
  loadingProgress_.Set(static_cast<float>(index) / StepsCount);
  if (index == StepsCount) return;

  std::vector<foundation::Observable<float>> progress;
  for (ILoadingScreenProcess* process : processes_)
    if (process->ProcessType() == Steps[index].ProcessType) {
      process->StartLoading(Steps[index].TimeoutSeconds);
      progress.emplace_back(process->LoadingProgress());
    }
  if (progress.empty()) return RunStep(index + 1);

  auto& step = foundation::MakeOwned<foundation::Disposer>(disposer_);
  CombineLatest(std::move(progress)).Subscribe(step, [this, &step, index](const std::vector<float>& all) {
    const float mean = std::accumulate(all.begin(), all.end(), 0.f) / static_cast<float>(all.size());
    loadingProgress_.Set((mean + static_cast<float>(index)) / StepsCount);
    if (*std::ranges::min_element(all) < 1) return;
    step.Dispose();
    RunStep(index + 1);
  });
}

}  // namespace app
