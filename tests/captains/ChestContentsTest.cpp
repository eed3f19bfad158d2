// The contents of chests.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cmath>
#include <map>
#include <numeric>

#include "ProjectFolder.h"
#include "captains/Sheets.h"
#include "captains/chests/CaptainChestData.h"
#include "captains/chests/CollectibleGenerator.h"
#include "foundation/EnumNames.h"
#include "foundation/Random.h"
#include "tables/ImportEntityProvider.h"
#include "tables/TextSheets.h"

namespace captains {
namespace {

using enum CaptainRarity;

std::map<CaptainRarity, int> CountCards(const std::vector<CollectibleGain>& gains, const std::vector<CaptainCollectible>& captains) {
  std::map<CaptainRarity, int> cards;
  for (const CollectibleGain& gain : gains)
    cards[std::ranges::find(captains, gain.Identifier, &CaptainCollectible::Identifier)->Rarity] += gain.AmountParts;
  return cards;
}

// On average, chests match the tables for a player without captains.
TEST(ChestContents, KeepWhatTheTablesPromise) {
  constexpr int Openings = 20000;
  tables::ImportEntityProvider tables({ProjectFolder("/assets/data")});
  const CaptainChestData data(tables);
  std::vector<CaptainCollectible> captains;
  const auto summary = tables.GetEntity<CaptainSummaryRow>("");
  for (const CaptainSummaryRow& row : summary->Rows)
    if (!row.HasToBeBought) captains.push_back({row.CaptainID, static_cast<CaptainRarity>(row.RarityID), 100000});
  foundation::RandomProvider random(1);

  for (const int chest : data.GetChestIds()) {
    SCOPED_TRACE(chest);
    const int parts = data.GetPartsInChest(chest);
    std::map<CaptainRarity, double> cards;
    int total = 0, different = 0;
    for (int i = 0; i < Openings; ++i) {
      const auto gains = GenerateCollectibles(data, chest, captains, random);
      const auto counts = CountCards(gains, captains);
      for (const auto& condition : data.GetRollConditions(chest)) {
        const auto count = counts.find(condition.Rarity);
        ASSERT_GE(count == counts.end() ? 0 : count->second, condition.MinAmount);
      }
      for (const auto& [rarity, count] : counts) cards[rarity] += count;
      for (const CollectibleGain& gain : gains) total += gain.AmountParts;
      different += static_cast<int>(gains.size());
      ASSERT_LE(gains.size(), static_cast<std::size_t>(data.GetDifferentPartAmount(chest)));
    }
    EXPECT_EQ(total, parts * Openings);
    EXPECT_GT(different, Openings * (data.GetDifferentPartAmount(chest) - 1));

    const auto& conditions = data.GetRollConditions(chest);
    const int certain =
        std::accumulate(conditions.begin(), conditions.end(), 0, [](int sum, const auto& one) { return sum + one.MinAmount; });
    for (const auto& condition : conditions) {
      const double chance = (condition.RangeMax - condition.RangeMin + 1) / 1000.0;
      const double expected = condition.MinAmount + chance * (parts - certain);
      const double deviation = std::sqrt(chance * (1 - chance) * (parts - certain) / Openings);
      EXPECT_NEAR(cards[condition.Rarity] / Openings, expected, 4 * deviation) << foundation::EnumName(condition.Rarity);
    }
  }
}

struct Case {
  const char* What;
  const char* Chest;  // parts, different captains
  const char* Loot;   // rarity, guaranteed cards, lowest and highest roll
  std::vector<CaptainCollectible> Captains;
  std::map<CaptainRarity, int> Cards;
  std::size_t Different;
};

TEST(ChestContents, GoToCaptainsWhoCanStillTakeCards) {
  const Case cases[] = {
      {"no captains", "10,3", "1,1,0,1,90\n1,2,3,91,100\n", {}, {}, 0},
      {"fewer cards are left than the chest holds",
       "10,3",
       "1,1,0,1,90\n1,2,3,91,100\n",
       {{1, Common, 4}, {2, Rare, 5}},
       {{Common, 4}, {Rare, 5}},
       2},
      {"a certain card without room", "10,3", "1,1,0,1,100\n1,2,3,101,101\n", {{1, Common, 90}, {2, Rare, 2}}, {{Common, 8}, {Rare, 2}}, 2},
      {"more certain cards than cards", "4,3", "1,1,3,1,90\n1,2,3,91,100\n", {{1, Common, 90}, {2, Rare, 90}}, {{Common, 3}, {Rare, 3}}, 2},
      {"a full rarity gives to the lower one",
       "10,3",
       "1,1,0,1,1\n1,2,0,2,999\n1,3,0,1000,1000\n",
       {{1, Common, 90}, {2, Rare, 1}},
       {{Common, 9}, {Rare, 1}},
       2},
      {"a full rarity without a lower one gives to the higher one",
       "10,3",
       "1,2,0,1,1\n1,1,0,2,999\n1,3,0,1000,1000\n",
       {{1, Common, 1}, {2, Rare, 90}},
       {{Common, 1}, {Rare, 9}},
       2},
      {"rare cards get their captain first",
       "10,2",
       "1,1,9,1,90\n1,2,1,91,100\n",
       {{1, Common, 90}, {3, Common, 90}, {2, Rare, 90}},
       {{Common, 9}, {Rare, 1}},
       2},
      {"cards without a captain go to the lowest rarity",
       "10,1",
       "1,1,4,1,90\n1,2,6,91,100\n",
       {{1, Common, 90}, {2, Rare, 90}},
       {{Common, 10}},
       1},
  };
  for (const Case& one : cases) {
    SCOPED_TRACE(one.What);
    tables::TextSheets tables(
        {{"CaptainPartsChests", "ChestID,PartsInChest,DifferentPartsAmount,GemCost,UnlockTime\n1," + std::string(one.Chest) + ",1,1\n"},
         {"CaptainPartsLootTables", "ChestID,RarityID,MinAmount,MinRoll,MaxRoll\n" + std::string(one.Loot)},
         {"TutorialChests", "ChestNo,CaptainID,Amount\n1,1,4\n"}});
    const CaptainChestData data(tables);
    for (unsigned seed = 0; seed < 20; ++seed) {
      foundation::RandomProvider random(seed);
      const auto gains = GenerateCollectibles(data, 1, one.Captains, random);
      EXPECT_EQ(CountCards(gains, one.Captains), one.Cards);
      EXPECT_EQ(gains.size(), one.Different);
    }
  }
}

}  // namespace
}  // namespace captains
