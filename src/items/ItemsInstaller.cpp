#include "items/ItemsInstaller.h"

#include "foundation/Context.h"
#include "foundation/Logger.h"
#include "items/GameItemCollectionModel.h"
#include "items/GameItemData.h"
#include "items/GameItemOptions.h"
#include "items/GameItemProcessorFacade.h"
#include "items/GameItemProcessors.h"
#include "items/NoAdsItem.h"
#include "tables/Interfaces.h"

namespace items {

void GameItemDataInstaller::Install(foundation::Context& project) { project.Bind<GameItemData>(); }
void GameItemCollectionInstaller::Install(foundation::Context& savegame) { savegame.Bind<GameItemCollectionModel>(); }

void ItemsInstaller::Install(foundation::Context& level) {
  level.Bind<GameItemProcessorFacade>();
  level.Bind<GemGameItemProcessor>();
  level.Bind<BoostGameItemProcessor>();
  level.Bind<PendingInstantCashGameItemModel>();
  level.Bind<InstantCashGameItemProcessor>();
  level.BindAtOnce<NoAdsItem>();
  level.Bind<GameItemOptions>();
}

}  // namespace items
