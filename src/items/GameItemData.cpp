#include "items/GameItemData.h"

#include <fmt/format.h>

#include <stdexcept>

#include "station/Interfaces.h"

namespace items {

GameItemData::GameItemData(station::IImportEntityProvider& tables) {
  const auto sheet = tables.GetEntity<GameItemsRow>("");
  if (!sheet) throw std::runtime_error("The table GameItems is missing");
  for (const GameItemsRow& row : sheet->Rows) {
    if (!rows_.try_emplace(row.GameItemId, row).second) throw std::runtime_error(fmt::format("GameItems: {} occurs twice", row.GameItemId));
    ids_.push_back(row.GameItemId);
  }
}

const GameItemsRow& GameItemData::Find(int gameItemId) const {
  const auto row = rows_.find(gameItemId);
  if (row == rows_.end()) throw std::out_of_range(fmt::format("There is no game item {}", gameItemId));
  return row->second;
}

}  // namespace items
