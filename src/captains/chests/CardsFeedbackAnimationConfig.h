// The file of that name in assets/config explains the values.
#pragma once

#include <string_view>
#include <vector>

#include "captains/Types.h"
#include "engine/base/Ease.h"

namespace captains {

struct CardRaritySetting {
  CaptainRarity CardRarity;
  double GlowScaleUpDuration;
  float CardRotationValue;
  static void Fields(auto& record, auto&& field) {
    field("CardRarity", record.CardRarity);
    field("GlowScaleUpDuration", record.GlowScaleUpDuration);
    field("CardRotationValue", record.CardRotationValue);
  }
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
  static void Fields(auto& record, auto&& field) {
    field("RaritySettings", record.RaritySettings);
    field("ShortDuration", record.ShortDuration);
    field("GlowScaleUpEndValue", record.GlowScaleUpEndValue);
    field("GlowScaleEase", record.GlowScaleEase);
    field("GlowScaleBackDuration", record.GlowScaleBackDuration);
    field("CardRotationDurationFactor", record.CardRotationDurationFactor);
    field("CardRotationEase", record.CardRotationEase);
    field("CardGlowFadeDuration", record.CardGlowFadeDuration);
    field("NewBadgeScaleUpDuration", record.NewBadgeScaleUpDuration);
    field("NewBadgeScaleEndValue", record.NewBadgeScaleEndValue);
    field("DetailPanelScaleUpEndValue", record.DetailPanelScaleUpEndValue);
    field("DetailPanelScaleUpDuration", record.DetailPanelScaleUpDuration);
    field("DetailPanelScaleEase", record.DetailPanelScaleEase);
    field("DetailPanelScaleBackDuration", record.DetailPanelScaleBackDuration);
    field("SliderValueDuration", record.SliderValueDuration);
    field("SliderStepDelayDuration", record.SliderStepDelayDuration);
    field("PunchScale", record.PunchScale);
    field("PunchScaleDuration", record.PunchScaleDuration);
  }
};

}  // namespace captains
