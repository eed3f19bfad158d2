#include "items/GameItemData.h"

#include "foundation/Find.h"
#include "tables/Interfaces.h"

namespace items {

GameItemData::GameItemData(tables::IImportEntityProvider& tables)
    : rows_(tables.GetRowsBy<GameItemsRow>([this](const GameItemsRow& row) {
        ids_.push_back(row.GameItemId);
        return row.GameItemId;
      })) {}

const GameItemsRow& GameItemData::Find(int gameItemId) const {
  return foundation::FindOrThrow(rows_, gameItemId, "There is no game item {}");
}

}  // namespace items
