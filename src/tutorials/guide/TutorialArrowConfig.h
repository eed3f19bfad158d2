// assets/config/TutorialArrowConfig.json explains the values.
#pragma once

#include <string_view>
#include <vector>

#include "engine/base/Ease.h"
#include "foundation/Fields.h"
#include "foundation/Find.h"

namespace tutorials {

enum class ArrowSize { Large = 0, Small = 1 };

struct ArrowSizeEntry {
  ArrowSize SizeType;
  float Size;
  FIELDS(SizeType, Size)
};

struct TutorialArrowConfig {
  static constexpr std::string_view File = "TutorialArrowConfig";
  double MoveSlowDuration, MoveFastDuration;
  float ScaleEndValueX;
  engine::Ease Ease;
  float AnimationEndOffsetY;
  std::vector<ArrowSizeEntry> Sizes;
  FIELDS(MoveSlowDuration, MoveFastDuration, ScaleEndValueX, Ease, AnimationEndOffsetY, Sizes)

  float GetArrowSize(ArrowSize type) const {
    constexpr float Usual = 128;
    const ArrowSizeEntry* const entry = foundation::FindOrNull(Sizes, type, &ArrowSizeEntry::SizeType);
    return entry ? entry->Size : Usual;
  }
};

}  // namespace tutorials
