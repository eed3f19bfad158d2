#pragma once

#include <map>

#include "foundation/ContextParts.h"
#include "items/Interfaces.h"
#include "items/Sheets.h"
#include "tables/Forward.h"

namespace items {

class GameItemData final : public foundation::Implements<IGameItemData> {
 public:
  explicit GameItemData(tables::IImportEntityProvider& tables);

  const std::vector<int>& ItemIds() const override { return ids_; }
  items::GameItemType GetItemType(int gameItemId) const override { return static_cast<items::GameItemType>(Find(gameItemId).GameItemType); }
  int GetItemSubType(int gameItemId) const override { return Find(gameItemId).SubType; }

 private:
  const GameItemsRow& Find(int gameItemId) const;

  std::vector<int> ids_;
  std::map<int, GameItemsRow> rows_;
};

}  // namespace items
