#pragma once

#include <unordered_map>

#include "captains/ChestInterfaces.h"
#include "captains/Sheets.h"
#include "foundation/ContextParts.h"

namespace tables {
class IImportEntityProvider;
}

namespace captains {

class CaptainChestData final : public foundation::Implements<ICaptainChestData> {
 public:
  explicit CaptainChestData(tables::IImportEntityProvider& tables);

  const std::vector<int>& GetChestIds() const override { return ids_; }
  bool HasChest(int chestId) const override { return chests_.contains(chestId); }
  int GetPartsInChest(int chestId) const override { return Find(chestId).Row.PartsInChest; }
  int GetDifferentPartAmount(int chestId) const override { return Find(chestId).Row.DifferentPartsAmount; }
  double GetGemCost(int chestId) const override { return Find(chestId).Row.GemCost; }
  std::int64_t GetUnlockTime(int chestId) const override { return Find(chestId).Row.UnlockTime; }
  const std::vector<CaptainCollectibleRarityCondition>& GetRollConditions(int chestId) const override {
    return Find(chestId).RollConditions;
  }
  const std::vector<CardReward>& GetTutorialChestRewards(TutorialChestType chest) const override;

 private:
  struct Chest {
    CaptainPartsChestsRow Row;
    std::vector<CaptainCollectibleRarityCondition> RollConditions;
  };
  const Chest& Find(int chestId) const;

  std::vector<int> ids_;
  std::unordered_map<int, Chest> chests_;
  std::unordered_map<int, std::vector<CardReward>> tutorialChests_;
};

}  // namespace captains
