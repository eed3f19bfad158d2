// assets/config/CardsFeedbackAnimationConfig.json explains the values.
#pragma once

#include <string_view>
#include <vector>

#include "captains/Types.h"
#include "engine/base/Ease.h"
#include "foundation/Fields.h"

namespace captains {

struct CardRaritySetting {
  CaptainRarity CardRarity;
  double GlowScaleUpDuration;
  float CardRotationValue;
  FIELDS(CardRarity, GlowScaleUpDuration, CardRotationValue)
};

struct CardsFeedbackAnimationConfig {
  static constexpr std::string_view File = "CardsFeedbackAnimationConfig";
  std::vector<CardRaritySetting> RaritySettings;
  double ShortDuration;
  float GlowScaleUpEndValue;
  engine::Ease GlowScaleEase;
  double GlowScaleBackDuration;
  double CardRotationDurationFactor;
  engine::Ease CardRotationEase;
  double CardGlowFadeDuration;
  double NewBadgeScaleUpDuration;
  float NewBadgeScaleEndValue;
  float DetailPanelScaleUpEndValue;
  double DetailPanelScaleUpDuration;
  engine::Ease DetailPanelScaleEase;
  double DetailPanelScaleBackDuration;
  double SliderValueDuration, SliderStepDelayDuration;
  float PunchScale;
  double PunchScaleDuration;
  const CardRaritySetting& GetRaritySetting(CaptainRarity rarity) const;  // throws std::out_of_range
  FIELDS(RaritySettings, ShortDuration, GlowScaleUpEndValue, GlowScaleEase, GlowScaleBackDuration, CardRotationDurationFactor,
         CardRotationEase, CardGlowFadeDuration, NewBadgeScaleUpDuration, NewBadgeScaleEndValue, DetailPanelScaleUpEndValue,
         DetailPanelScaleUpDuration, DetailPanelScaleEase, DetailPanelScaleBackDuration, SliderValueDuration, SliderStepDelayDuration,
         PunchScale, PunchScaleDuration)
};

}  // namespace captains
