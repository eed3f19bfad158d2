#include "items/GameItemData.h"

#include <fmt/format.h>

#include <stdexcept>

#include "tables/Interfaces.h"

namespace items {

GameItemData::GameItemData(tables::IImportEntityProvider& tables)
    : rows_(tables.GetRowsBy<GameItemsRow>([this](const GameItemsRow& row) {
        ids_.push_back(row.GameItemId);
        return row.GameItemId;
      })) {}

const GameItemsRow& GameItemData::Find(int gameItemId) const {
  const auto row = rows_.find(gameItemId);
  if (row == rows_.end()) throw std::out_of_range(fmt::format("There is no game item {}", gameItemId));
  return row->second;
}

}  // namespace items
