// The steps in which the bar on a captain's card fills: one for each level that the new cards reach.
#pragma once

#include <vector>

#include "captains/ChestInterfaces.h"

namespace captains {

class ICaptainData;

struct CardAnimationLevelStep {
  int LevelAtStepStart;
  // The numbers of cards count from LevelAtStepStart.
  int CardsAtStepStart, CardsGainedInStep;
  int CardAmountAtNextLevel;
  int End() const { return CardsAtStepStart + CardsGainedInStep; }
  bool IsLevelUp() const { return End() == CardAmountAtNextLevel; }
  bool operator==(const CardAnimationLevelStep&) const = default;
};

struct CardAnimationData {
  int InitialLevel;  // before the cards
  int Level;         // with them
  bool IsMaxLevel;
  std::vector<CardAnimationLevelStep> AnimationSteps;  // empty if the captain was at the highest level
};

// Uses only the snapshot, because the captain may have got more cards since.
CardAnimationData GetAnimationData(const ICaptainData& data, const CardsReceivedSnapshot& cards);

}  // namespace captains
