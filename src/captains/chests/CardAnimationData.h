// How the bar on a captain's card fills when he gets cards: one step for each level that they reach into.
#pragma once

#include <vector>

#include "captains/ChestInterfaces.h"

namespace captains {

class ICaptainData;

struct CardAnimationLevelStep {
  int LevelAtStepStart;
  int CardsAtStepStart, CardsGainedInStep;  // beyond that level
  int CardAmountAtNextLevel;                // likewise
  int End() const { return CardsAtStepStart + CardsGainedInStep; }
  bool IsLevelUp() const { return End() == CardAmountAtNextLevel; }
  bool operator==(const CardAnimationLevelStep&) const = default;
};

struct CardAnimationData {
  int InitialLevel;  // before the cards
  int Level;         // with them
  bool IsMaxLevel;
  std::vector<CardAnimationLevelStep> AnimationSteps;  // none for cards that he no longer needs
};

// By the snapshot alone: a later chest may have brought the captain further.
CardAnimationData GetAnimationData(const ICaptainData& data, const CardsReceivedSnapshot& cards);

}  // namespace captains
