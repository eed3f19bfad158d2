// The steps in which the bar on a captain's card fills.
#include "captains/chests/CardAnimationData.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "captains/CaptainData.h"
#include "tables/TextSheets.h"

namespace captains {
namespace {

TEST(CardAnimationData, HasAStepForEachLevelThatTheCardsReachInto) {
  tables::TextSheets tables(
      {{"CaptainSummary", "CaptainID,RarityID,Skill1ID,Skill1AreaID,HasToBeBought\n1,1,2,-1,FALSE\n"},
       {"SkillToLevel", "SkillID,Level,CommonSkillEffect,RareSkillEffect,EpicSkillEffect,LegendarySkillEffect\n2,1,0.1,0,0,0\n"},
       {"DamageToLevel", "Rarity,Level,Damage,AttackRate,CritChance\n1,1,10,1,0.05\n"},
       {"CardsToLevel", "Level,CommonAmount,RareAmount,EpicAmount,LegendaryAmount\n1,1,1,1,1\n2,3,3,3,3\n3,7,7,7,7\n"}});
  const CaptainData data(tables, CaptainsConfig{});
  struct Case {
    int Before, Gained, InitialLevel;
    bool IsMaxLevel;
    std::vector<CardAnimationLevelStep> Steps;
  };
  const Case cases[] = {
      {0, 5, 0, false, {{0, 0, 1, 1}, {1, 0, 2, 2}, {2, 0, 2, 4}}},
      {4, 2, 2, false, {{2, 1, 2, 4}}},
      {0, 1, 0, false, {{0, 0, 1, 1}, {1, 0, 0, 2}}},
      {4, 3, 2, true, {{2, 1, 3, 4}}},
      {4, 9, 2, true, {{2, 1, 3, 4}}},  // more than the captain needs
      {7, 2, 3, true, {}},
  };
  for (const Case& one : cases) {
    SCOPED_TRACE(testing::Message() << one.Before << " + " << one.Gained);
    const int total = one.Before + one.Gained;
    const auto animation = GetAnimationData(data, {{1, one.Gained}, data.GetCaptainLevel(total, CaptainRarity::Common), total});
    EXPECT_EQ(animation.InitialLevel, one.InitialLevel);
    EXPECT_EQ(animation.IsMaxLevel, one.IsMaxLevel);
    EXPECT_EQ(animation.AnimationSteps, one.Steps);
  }
}

}  // namespace
}  // namespace captains
