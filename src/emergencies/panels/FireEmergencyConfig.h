// assets/config/FireEmergencyConfig.json explains the values.
#pragma once

#include <string>
#include <string_view>

#include "foundation/Fields.h"

namespace emergencies {

struct FireEmergencyConfig {
  static constexpr std::string_view File = "FireEmergencyConfig";
  std::string ImproveCaptainsSprite, AcquireStrongerCaptainsSprite, MedalSprite;
  double CaptainSelectionHideTweenDuration;
  double DamageAnimationDelay, DamageAnimationDuration;
  FIELDS(ImproveCaptainsSprite, AcquireStrongerCaptainsSprite, MedalSprite, CaptainSelectionHideTweenDuration, DamageAnimationDelay,
         DamageAnimationDuration)
};

}  // namespace emergencies
