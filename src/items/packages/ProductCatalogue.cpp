#include "items/packages/ProductCatalogue.h"

#include <fmt/format.h>

#include "items/Sheets.h"
#include "tables/Interfaces.h"

namespace items {
namespace {

template <class Row>
foundation::Sheet<Row> Load(const tables::IImportEntityProvider& tables) {
  auto sheet = tables.GetEntity<Row>("");
  if (!sheet) throw std::runtime_error(fmt::format("The table {} is missing", Row::Sheet));
  return std::move(*sheet);
}

template <class Row>
std::vector<RewardItem> FindRewards(const foundation::Sheet<Row>& rewards, int Row::*package, int id, const IGameItemData& items) {
  std::vector<RewardItem> found;
  for (const Row& row : rewards.Rows) {
    if (row.*package == id) found.push_back(items.CreateRewardItem(row.GameItemId, row.Amount));
  }
  if (found.empty()) throw std::runtime_error(fmt::format("{} doesn't say what is in package {}", Row::Sheet, id));
  return found;
}

template <class Package>
void Add(std::vector<Package>& packages, Package package) {
  if (std::ranges::count(packages, package.Id, &Package::Id)) throw std::runtime_error(fmt::format("Package {} occurs twice", package.Id));
  packages.push_back(std::move(package));
}

}  // namespace

IapProductCatalogue::IapProductCatalogue(StorePlatform platform, tables::IImportEntityProvider& tables, IGameItemData& items) {
  const auto rewards = Load<IapToGameItemsRow>(tables);
  for (const IapPackagesRow& row : Load<IapPackagesRow>(tables).Rows) {
    const bool isApple = platform == StorePlatform::Ios;
    const std::string& storeId = isApple ? row.AppleStoreId : row.PlayStoreId;
    if (platform != StorePlatform::Other && storeId == "UNAVAILABLE") continue;
    Add(packages_, IapPackage{{row.IapId, static_cast<IapType>(row.IapType), static_cast<ProductType>(row.IngameProductType),
                               FindRewards(rewards, &IapToGameItemsRow::IapId, row.IapId, items), row.ValueFactor},
                              static_cast<ProductType>(isApple ? row.AppleStoreProductType : row.PlayStoreProductType),
                              storeId});
  }
}

IgpProductCatalogue::IgpProductCatalogue(tables::IImportEntityProvider& tables, IGameItemData& items) {
  const auto rewards = Load<IgpToGameItemsRow>(tables);
  for (const IgpPackagesRow& row : Load<IgpPackagesRow>(tables).Rows) {
    Add(packages_, IgpPackage{{row.IgpId, static_cast<IgpType>(row.IgpType), static_cast<ProductType>(row.ProductType),
                               FindRewards(rewards, &IgpToGameItemsRow::IgpId, row.IgpId, items), row.ValueFactor},
                              static_cast<double>(row.Cost)});
  }
  for (const CashCounterpart& pair : CashCounterparts) {
    if (!std::ranges::count(packages_, pair.IgpId, &IgpPackage::Id))
      throw std::runtime_error(fmt::format("Package {} is missing, which says what package {} costs", pair.IgpId, pair.IapId));
  }
}

}  // namespace items
