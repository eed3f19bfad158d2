// The file of that name in assets/config explains the values.
#pragma once

#include <string>
#include <string_view>

namespace emergencies {

struct FireEmergencyConfig {
  static constexpr std::string_view File = "FireEmergencyConfig";
  std::string ImproveCaptainsSprite, AcquireStrongerCaptainsSprite, MedalSprite;
  double CaptainSelectionHideTweenDuration;
  double DamageAnimationDelay, DamageAnimationDuration;
  static void Fields(auto& record, auto&& field) {
    field("ImproveCaptainsSprite", record.ImproveCaptainsSprite);
    field("AcquireStrongerCaptainsSprite", record.AcquireStrongerCaptainsSprite);
    field("MedalSprite", record.MedalSprite);
    field("CaptainSelectionHideTweenDuration", record.CaptainSelectionHideTweenDuration);
    field("DamageAnimationDelay", record.DamageAnimationDelay);
    field("DamageAnimationDuration", record.DamageAnimationDuration);
  }
};

}  // namespace emergencies
