#include "platform/videos/AdUnits.h"

#include <algorithm>

namespace platform {

const AdUnit& ChooseAdUnit(const AdMediationConfig& config, const std::list<RewardedVideoStatisticSavegame>& watched) {
  std::vector<RewardedVideoStatisticSavegame> paid;
  std::ranges::copy_if(watched, std::back_inserter(paid), [](const auto& one) { return one.Revenue > 0; });
  std::ranges::stable_sort(paid, std::greater(), [](const auto& one) { return one.WatchedAtUtc.Time(); });
  paid.resize(std::min<std::size_t>(paid.size(), std::max(0, config.RollingAverageCutOff)));
  if (paid.empty()) return config.DefaultAdUnit;

  double sum = 0;
  for (const RewardedVideoStatisticSavegame& one : paid) sum += one.Revenue;
  const double revenue = sum / static_cast<double>(paid.size()) * 1000;
  const AdTier* best = nullptr;
  for (const AdTier& tier : config.Tiers)
    if (tier.MinRevenue <= revenue && (!best || tier.MinRevenue > best->MinRevenue)) best = &tier;
  return best ? best->AdUnit : config.DefaultAdUnit;
}

}  // namespace platform
