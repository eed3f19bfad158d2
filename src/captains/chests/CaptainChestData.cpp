#include "captains/chests/CaptainChestData.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "tables/Interfaces.h"

namespace captains {
namespace {

template <class Row>
std::vector<Row> Load(const tables::IImportEntityProvider& tables) {
  auto sheet = tables.GetEntity<Row>("");
  if (!sheet) throw std::runtime_error(fmt::format("The table {} is missing", Row::Sheet));
  return std::move(sheet->Rows);
}

}  // namespace

CaptainChestData::CaptainChestData(tables::IImportEntityProvider& tables) {
  for (const CaptainPartsChestsRow& row : Load<CaptainPartsChestsRow>(tables)) {
    if (!chests_.try_emplace(row.ChestID, Chest{row, {}}).second)
      throw std::runtime_error(fmt::format("{}: {} occurs twice", row.Sheet, row.ChestID));
    ids_.push_back(row.ChestID);
  }
  for (const CaptainPartsLootTablesRow& row : Load<CaptainPartsLootTablesRow>(tables)) {
    const auto chest = chests_.find(row.ChestID);
    if (chest == chests_.end()) throw std::runtime_error(fmt::format("{}: there is no chest {}", row.Sheet, row.ChestID));
    const auto rarity = static_cast<CaptainRarity>(row.RarityID);
    auto& conditions = chest->second.RollConditions;
    if (std::ranges::find(conditions, rarity, &CaptainCollectibleRarityCondition::Rarity) != conditions.end())
      throw std::runtime_error(fmt::format("{}: chest {} has rarity {} twice", row.Sheet, row.ChestID, row.RarityID));
    conditions.push_back({rarity, row.MinAmount, row.MinRoll, row.MaxRoll});
  }
  for (const TutorialChestsRow& row : Load<TutorialChestsRow>(tables)) tutorialChests_[row.ChestNo].push_back({row.CaptainID, row.Amount});
}

const std::vector<CardReward>& CaptainChestData::GetTutorialChestRewards(TutorialChestType chest) const {
  const auto rewards = tutorialChests_.find(static_cast<int>(chest));
  if (rewards == tutorialChests_.end()) throw std::out_of_range(fmt::format("There is no tutorial chest {}", static_cast<int>(chest)));
  return rewards->second;
}

const CaptainChestData::Chest& CaptainChestData::Find(int chestId) const {
  const auto chest = chests_.find(chestId);
  if (chest == chests_.end()) throw std::out_of_range(fmt::format("There is no chest {}", chestId));
  return chest->second;
}

}  // namespace captains
