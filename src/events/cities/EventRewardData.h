// The tables of the rewards of event cities. Unknown ids throw std::out_of_range.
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

  const std::vector<int>& GetMilestoneIds(EventRewardVariant variant) const { return variants_.at(variant).MilestoneIds; }  // from 0
  int GetEliteMilestoneId(EventRewardVariant variant) const { return variants_.at(variant).BadgeMilestones.back(); }
  int GetRequiredUpgradeCount(EventRewardVariant variant, int milestoneId) const {
    return variants_.at(variant).RequiredUpgrades.at(static_cast<std::size_t>(milestoneId));
  }
  // The rewards of all these milestones, with equal ones added up.
  std::vector<items::RewardItem> GetRewardsForMilestones(EventRewardVariant variant, const std::vector<int>& milestoneIds) const;
  std::vector<items::RewardItem> GetPreviewRewards(EventRewardVariant variant, bool withElite) const override;

  // Both are empty below the first badge. The second one is also empty if the milestone brings no new badge.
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
