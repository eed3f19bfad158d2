#pragma once

#include <map>

#include "foundation/ContextParts.h"
#include "foundation/Forward.h"
#include "items/Interfaces.h"

namespace items {

class GameItemProcessorFacade final : public foundation::Implements<IGameItemProcessorFacade> {
 public:
  GameItemProcessorFacade(IGameItemCollectionModel& owned, foundation::All<IConcreteGameItemProcessor> processors,
                          foundation::ILogger& logger);
  void Process(const std::vector<RewardItem>& items) override;

 private:
  IGameItemCollectionModel& owned_;
  foundation::ILogger& logger_;
  std::map<items::GameItemType, IConcreteGameItemProcessor*> processors_;
};

}  // namespace items
