#include "events/rewards/EventRewardsPanel.h"

#include <algorithm>

#include "events/badges/BadgeTexts.h"
#include "events/badges/EventBadgeCollectionModel.h"
#include "events/cities/EventEndModel.h"
#include "items/FeedbackInterfaces.h"

namespace events {

EventRewardsPanelController::EventRewardsPanelController(const panels::PanelControllerDependencies& panels, foundation::IDisposer& disposer,
                                                         const EventEndModel& end, const EventBadgeCollectionModel& badges,
                                                         EventRewardsModel& rewards, const items::IGameItemVisualResourcesProvider& looks,
                                                         analytics::IAnalyticsLogger& analytics)
    : ClaimPanelController(panels, disposer, rewards, analytics), badges_(badges), looks_(looks) {
  end.OnEventEnded().Subscribe(disposer, [this] { Open(); });
}

void EventRewardsPanelController::ShowContent(foundation::IDisposer& open) {
  const foundation::ILocalizationService& texts = LocalizationService();
  bool isOdd = false;
  const auto add = [&](const std::string& icon, const std::string& amount, const foundation::Observable<std::string>& name) {
    engine::Element& line = Interface().Make("reward_line", open);
    line.SetParent(&View().Get("rewards"));
    line.SetState("odd", std::exchange(isOdd, !isOdd));
    line.Get<engine::Image>("icon").SetIcon(icon);
    line.Get<engine::Label>("amount").SetText(amount);
    line.Get<engine::Label>("name").SetText(line, name);
  };
  if (const auto badge = badges_.GetCurrentBadge().BadgeType) add(GetBadgeName(*badge), "1", texts.ObserveText(GetBadgeName(*badge)));
  std::vector<items::RewardItem> rewards = Rewards();
  std::ranges::stable_sort(rewards, {}, [](const items::RewardItem& reward) {
    return reward.GameItemType == items::GameItemType::Gems ? 0 : reward.GameItemType == items::GameItemType::Chests ? 1 : 2;
  });
  for (const items::RewardItem& reward : rewards)
    add(looks_.GetRewardSprite(reward), looks_.GetAmountText(reward),
        texts.CurrentLanguageCode().Select([this, reward] { return looks_.GetLongRewardName(reward); }));
}

}  // namespace events
