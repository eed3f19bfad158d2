#pragma once

#include <queue>

#include "foundation/ContextParts.h"
#include "foundation/Disposer.h"
#include "items/FeedbackInterfaces.h"

namespace captains {
class IOpenChestFeedbackModel;
}
namespace foundation {
class ILocalizationService;
class ILogger;
}  // namespace foundation

namespace items {

class GameItemVisualFeedbackProcessorFacade final : public foundation::Implements<IGameItemVisualFeedbackProcessorFacade> {
 public:
  GameItemVisualFeedbackProcessorFacade(IGameItemFeedbackPanelModel& panel, const IGameItemVisualResourcesProvider& looks,
                                        captains::IOpenChestFeedbackModel& chests, const foundation::ILocalizationService& texts,
                                        foundation::ILogger& logger, foundation::IDisposer& disposer)
      : panel_(panel), looks_(looks), chests_(chests), texts_(texts), logger_(logger), disposer_(disposer), chest_(disposer) {}

  void Process(const std::vector<RewardItem>& items) override;

 private:
  void ShowNext();
  foundation::Promise<> Show(const RewardItem& item);
  void ShowChest(const RewardItem& item, int number, const foundation::Resolver<>& shown);

  IGameItemFeedbackPanelModel& panel_;
  const IGameItemVisualResourcesProvider& looks_;
  captains::IOpenChestFeedbackModel& chests_;
  const foundation::ILocalizationService& texts_;
  foundation::ILogger& logger_;
  foundation::IDisposer& disposer_;
  foundation::CustomLifecycle chest_;
  std::queue<RewardItem> waiting_;
  bool isOpen_ = false;
};

}  // namespace items
