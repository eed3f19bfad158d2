// Settings of offline cash and boosts, in assets/config.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "foundation/Fields.h"

namespace income {

struct IdleCashConfig {
  static constexpr std::string_view File = "IdleCashConfig";
  float IdleFactor;  // the share of its profit that a city earns while the player is away
  int BaseMaxIdleTimeSeconds;
  int MinIdleTimeInSeconds;
  int OfflineThresholdInSeconds;  // shorter absences don't count during a purchase or a rewarded video
  FIELDS(IdleFactor, BaseMaxIdleTimeSeconds, MinIdleTimeInSeconds, OfflineThresholdInSeconds)
};

struct AdBoostConfig {
  static constexpr std::string_view File = "AdBoostConfig";
  int BoostFactor;  // a share: 2 triples the income
  int BoostSeconds;
  int MaxBoostTimeInSeconds;
  FIELDS(BoostFactor, BoostSeconds, MaxBoostTimeInSeconds)
};

struct BoostSettings {
  double Factor;
  std::string Sprite;
  std::string Look;
  FIELDS(Factor, Sprite, Look)
};

struct BoostsConfig {
  static constexpr std::string_view File = "BoostsConfig";
  std::vector<BoostSettings> Boosts;
  const std::string& GetBoostSprite(double factor) const;  // throws std::out_of_range
  // The look of the highest configured factor up to this one. Empty if there is none.
  std::string GetBoostLook(double factor) const;
  FIELDS(Boosts)
};

}  // namespace income
