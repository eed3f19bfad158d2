// What the milestones of the current event have brought and the player hasn't taken yet.
#pragma once

#include "events/Interfaces.h"
#include "foundation/ReactiveProperty.h"
#include "items/Interfaces.h"

namespace analytics {
class IAnalyticsLogger;
class ICityContextProvider;
class IEconomyTransactionPayloadFactory;
}  // namespace analytics
namespace captains {
class IOpenChestFeedbackModel;
}
namespace engine {
class Interface;
}
namespace foundation {
class ILocalizationService;
class ILogger;
}  // namespace foundation
namespace items {
class IGameItemFeedbackPanelModel;
class IGameItemVisualFeedbackProcessorFacade;
}  // namespace items

namespace events {

class EventBadgeCollectionModel;
class EventRewardData;

class EventRewardsModel final {
 public:
  EventRewardsModel(const IEventCityFeatureModel& feature, const EventRewardData& data, const EventBadgeCollectionModel& badges,
                    const EventCityConfig& cities, items::IGameItemProcessorFacade& items, items::IGameItemFeedbackPanelModel& panel,
                    items::IGameItemVisualFeedbackProcessorFacade& feedback, captains::IOpenChestFeedbackModel& chests,
                    engine::Interface& interface, const foundation::ILocalizationService& texts, analytics::IAnalyticsLogger& analytics,
                    const analytics::IEconomyTransactionPayloadFactory& payloads, const analytics::ICityContextProvider& cityContext,
                    foundation::ILogger& logger, foundation::IDisposer& disposer);

  const foundation::ReactiveProperty<std::vector<items::RewardItem>>& OutstandingRewards() const { return outstanding_; }
  void UpdateRewards();
  // Gives them once, then shows them after the badge.
  void Claim();

 private:
  std::vector<items::RewardItem> RewardsFor(IEventCityModel& event, const std::vector<int>& milestoneIds) const;
  void TrackGemSource(const std::vector<items::RewardItem>& rewards);
  void Show(IEventCityModel& event, const std::vector<items::RewardItem>& rewards);

  const IEventCityFeatureModel& feature_;
  const EventRewardData& data_;
  const EventBadgeCollectionModel& badges_;
  const EventCityConfig& cities_;
  items::IGameItemProcessorFacade& items_;
  items::IGameItemFeedbackPanelModel& panel_;
  items::IGameItemVisualFeedbackProcessorFacade& feedback_;
  captains::IOpenChestFeedbackModel& chests_;
  engine::Interface& interface_;
  const foundation::ILocalizationService& texts_;
  analytics::IAnalyticsLogger& analytics_;
  const analytics::IEconomyTransactionPayloadFactory& payloads_;
  const analytics::ICityContextProvider& cityContext_;
  foundation::ILogger& logger_;
  foundation::IDisposer& disposer_;
  foundation::ReactiveProperty<std::vector<items::RewardItem>> outstanding_;
};

}  // namespace events
