#include "items/GameItemCollectionModel.h"

#include <algorithm>

#include "foundation/Find.h"
#include "foundation/Logger.h"

namespace items {
namespace {

double GetStoredAmount(const GameItemCollectionSavegame& savegame, int id) {
  const GameItemSavegame* const item = foundation::FindOrNull(savegame.GameItemSavegames, id);
  return item ? item->Amount : 0;
}

}  // namespace

GameItemModel::GameItemModel(int id, const IGameItemData& data, GameItemCollectionSavegame& savegame, foundation::IDisposer& disposer)
    : id_(id),
      type_(data.GetItemType(id)),
      subType_(data.GetItemSubType(id)),
      amount_(
          GetStoredAmount(savegame, id), [id, &savegame](double amount) { savegame.GameItemSavegames[id].Amount = amount; }, disposer),
      hasAny_(amount_.Select([](double amount) { return amount > 0; }), disposer) {}

void GameItemModel::AddAmount(double amount) { amount_.Set(std::max(0.0, amount_.Value() + amount)); }

GameItemCollectionModel::GameItemCollectionModel(IGameItemData& data, GameItemCollectionSavegame& savegame, foundation::ILogger& logger,
                                                 foundation::IDisposer& disposer) {
  for (const auto& [id, item] : savegame.GameItemSavegames) {
    if (!std::ranges::count(data.ItemIds(), id)) logger.Error("The savegame has game item {}, which doesn't exist", id);
  }
  for (const int id : data.ItemIds()) {
    if (CanBeOwned(data.GetItemType(id))) items_.emplace_back(id, data, savegame, disposer);
  }
}

IGameItemModel& GameItemCollectionModel::Item(int gameItemId) {
  return foundation::FindOrThrow(items_, gameItemId, &GameItemModel::Id, "Game item {} can't be owned");
}

std::vector<IGameItemModel*> GameItemCollectionModel::OfType(items::GameItemType type) {
  std::vector<IGameItemModel*> found;
  for (GameItemModel& item : items_) {
    if (item.GameItemType() == type) found.push_back(&item);
  }
  return found;
}

}  // namespace items
