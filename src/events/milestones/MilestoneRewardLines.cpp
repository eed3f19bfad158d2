#include "events/milestones/MilestoneRewardLines.h"

#include "engine/ui/Widgets.h"
#include "events/badges/BadgeTexts.h"
#include "events/cities/EventRewardData.h"
#include "items/FeedbackInterfaces.h"

namespace events {

void MilestoneRewardLines::Show(foundation::IDisposer& owner, engine::Element& list, EventRewardVariant variant, int milestoneId) const {
  const auto add = [&](const std::string& icon, const foundation::Observable<std::string>& text) {
    engine::Element& line = interface_.Make("milestone_reward", owner);
    line.SetParent(&list);
    line.Get<engine::Image>("icon").SetIcon(icon);
    line.Get<engine::Label>("description").SetText(line, text);
  };
  if (const auto badge = rewards_.GetBadgeRewardAtMilestone(variant, milestoneId))
    add(GetBadgeName(*badge), texts_.ObserveText(GetBadgeName(*badge)));
  for (const items::RewardItem& reward : rewards_.GetRewardsForMilestones(variant, {milestoneId}))
    add(looks_.GetRewardSprite(reward), texts_.CurrentLanguageCode().Select([this, reward] {
      return looks_.GetAmountText(reward) + " " + looks_.GetLongRewardName(reward);
    }));
}

}  // namespace events
