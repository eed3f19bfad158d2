#include "items/GameItemProcessorFacade.h"

#include <stdexcept>

namespace items {

GameItemProcessorFacade::GameItemProcessorFacade(IGameItemCollectionModel& owned, foundation::All<IConcreteGameItemProcessor> processors)
    : owned_(owned) {
  for (IConcreteGameItemProcessor* processor : processors) {
    if (!processors_.try_emplace(processor->GameItemType(), processor).second) {
      throw std::logic_error("Two processors for one type of game items");
    }
  }
}

void GameItemProcessorFacade::Process(const std::vector<RewardItem>& items) {
  for (const RewardItem& item : items) {
    const auto processor = processors_.find(item.GameItemType);
    if (processor != processors_.end())
      processor->second->Process(item);
    else
      owned_.Item(item.GameItemId).AddAmount(item.Amount);
  }
}

}  // namespace items
