#include "items/GameItemProcessorFacade.h"

#include <stdexcept>

#include "foundation/Find.h"
#include "foundation/Logger.h"

namespace items {

GameItemProcessorFacade::GameItemProcessorFacade(IGameItemCollectionModel& owned, foundation::All<IConcreteGameItemProcessor> processors,
                                                 foundation::ILogger& logger)
    : owned_(owned), logger_(logger) {
  for (IConcreteGameItemProcessor* processor : processors) {
    if (!processors_.try_emplace(processor->GameItemType(), processor).second) {
      throw std::logic_error("Two processors for one type of game items");
    }
  }
}

void GameItemProcessorFacade::Process(const std::vector<RewardItem>& items) {
  for (const RewardItem& item : items) {
    if (IConcreteGameItemProcessor* const processor = foundation::FindOrNull(processors_, item.GameItemType))
      processor->Process(item);
    else if (!CanBeOwned(item.GameItemType))
      logger_.Error("Nobody takes game item {} yet", item.GameItemId);
    else
      owned_.Item(item.GameItemId).AddAmount(item.Amount);
  }
}

}  // namespace items
