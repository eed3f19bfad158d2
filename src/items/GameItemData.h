#pragma once

#include <unordered_map>

#include "foundation/ContextParts.h"
#include "items/Interfaces.h"
#include "items/Sheets.h"

namespace station {
class IImportEntityProvider;
}

namespace items {

class GameItemData final : public foundation::Implements<IGameItemData> {
 public:
  explicit GameItemData(station::IImportEntityProvider& tables);

  const std::vector<int>& ItemIds() const override { return ids_; }
  items::GameItemType GetItemType(int gameItemId) const override { return static_cast<items::GameItemType>(Find(gameItemId).GameItemType); }
  int GetItemSubType(int gameItemId) const override { return Find(gameItemId).SubType; }

 private:
  const GameItemsRow& Find(int gameItemId) const;

  std::vector<int> ids_;
  std::unordered_map<int, GameItemsRow> rows_;
};

}  // namespace items
