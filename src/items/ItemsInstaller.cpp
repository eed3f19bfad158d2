#include "items/ItemsInstaller.h"

#include "foundation/Context.h"
#include "items/GameItemCollectionModel.h"
#include "items/GameItemData.h"
#include "items/GameItemProcessorFacade.h"
#include "station/Interfaces.h"

namespace items {

void GameItemDataInstaller::Install(foundation::Context& project) { project.Bind<GameItemData>(); }
void GameItemCollectionInstaller::Install(foundation::Context& savegame) { savegame.Bind<GameItemCollectionModel>(); }
void ItemsInstaller::Install(foundation::Context& level) { level.Bind<GameItemProcessorFacade>(); }

}  // namespace items
