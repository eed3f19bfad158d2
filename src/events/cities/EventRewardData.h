// The tables of what an event city gives. Asking for something that they lack throws std::out_of_range.
#pragma once

#include <array>
#include <map>
#include <optional>
#include <vector>

#include "events/Interfaces.h"
#include "events/Sheets.h"
#include "foundation/ContextParts.h"
#include "items/Interfaces.h"
#include "tables/Forward.h"

namespace events {

class EventRewardData final : public foundation::Implements<IEventRewardData> {
 public:
  EventRewardData(const tables::IImportEntityProvider& tables, const items::IGameItemData& items);

  const std::vector<int>& GetMilestoneIds(EventRewardVariant variant) const { return variants_.at(variant).MilestoneIds; }  // from 0 on
  int GetEliteMilestoneId(EventRewardVariant variant) const { return variants_.at(variant).BadgeMilestones.back(); }
  int GetRequiredUpgradeCount(EventRewardVariant variant, int milestoneId) const {
    return variants_.at(variant).RequiredUpgrades.at(static_cast<std::size_t>(milestoneId));
  }
  // Of all these milestones together: one of each kind, with the sum of its amounts.
  std::vector<items::RewardItem> GetRewardsForMilestones(EventRewardVariant variant, const std::vector<int>& milestoneIds) const;
  std::vector<items::RewardItem> GetPreviewRewards(EventRewardVariant variant) const override;

  // Nothing below the first badge.
  std::optional<BadgeType> GetBadgeBasedOnHighestCompletedMilestone(EventRewardVariant variant, int milestoneId) const;
  std::optional<BadgeType> GetBadgeRewardAtMilestone(EventRewardVariant variant, int milestoneId) const;

 private:
  struct Variant {
    std::vector<int> MilestoneIds, RequiredUpgrades;
    std::array<int, 5> BadgeMilestones;  // from the lowest badge to the highest
    std::vector<MilestoneRewardsRow> Rewards;
    std::vector<int> PreviewItems;
  };

  const items::IGameItemData& items_;
  std::map<EventRewardVariant, Variant> variants_;
};

}  // namespace events
