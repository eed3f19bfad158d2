#pragma once

#include <map>

#include "captains/ChestInterfaces.h"
#include "captains/Sheets.h"
#include "foundation/ContextParts.h"
#include "tables/Forward.h"

namespace captains {

class CaptainChestData final : public foundation::Implements<ICaptainChestData> {
 public:
  explicit CaptainChestData(tables::IImportEntityProvider& tables);

  const std::vector<int>& GetChestIds() const override { return ids_; }
  bool HasChest(int chestId) const override { return chests_.contains(chestId); }
  int GetPartsInChest(int chestId) const override { return Find(chestId).PartsInChest; }
  int GetDifferentPartAmount(int chestId) const override { return Find(chestId).DifferentPartsAmount; }
  double GetGemCost(int chestId) const override { return Find(chestId).GemCost; }
  std::int64_t GetUnlockTime(int chestId) const override { return Find(chestId).UnlockTime; }
  const std::vector<CaptainCollectibleRarityCondition>& GetRollConditions(int chestId) const override {
    return rollConditions_.at(chestId);
  }
  const std::vector<CardReward>& GetTutorialChestRewards(TutorialChestType chest) const override {
    return tutorialChests_.at(static_cast<int>(chest));
  }

 private:
  const CaptainPartsChestsRow& Find(int chestId) const;

  std::vector<int> ids_;
  std::map<int, CaptainPartsChestsRow> chests_;
  std::map<int, std::vector<CaptainCollectibleRarityCondition>> rollConditions_;
  std::map<int, std::vector<CardReward>> tutorialChests_;
};

}  // namespace captains
