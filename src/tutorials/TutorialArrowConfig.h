// The file of that name in assets/config explains the values.
#pragma once

#include <string_view>

#include "engine/base/Ease.h"

namespace tutorials {

struct TutorialArrowConfig {
  static constexpr std::string_view File = "TutorialArrowConfig";
  double MoveSlowDuration, MoveFastDuration;
  engine::Ease Ease;
  float AnimationEndOffsetY;
  static void Fields(auto& record, auto&& field) {
    field("MoveSlowDuration", record.MoveSlowDuration);
    field("MoveFastDuration", record.MoveFastDuration);
    field("Ease", record.Ease);
    field("AnimationEndOffsetY", record.AnimationEndOffsetY);
  }
};

}  // namespace tutorials
