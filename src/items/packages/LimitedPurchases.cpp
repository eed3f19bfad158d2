#include "items/packages/LimitedPurchases.h"

#include "backend/Interfaces.h"
#include "foundation/EnumNames.h"
#include "foundation/Logger.h"
#include "foundation/ReactiveCollection.h"
#include "items/packages/Occasions.h"

namespace items {
namespace {

shop::PackageTerms GetTerms(const shop::IPackageTermsProvider& terms, const IapPackage& package) { return terms.GetIapTerms(package.Id); }
shop::PackageTerms GetTerms(const shop::IPackageTermsProvider& terms, const IgpPackage& package) { return terms.GetIgpTerms(package.Id); }

}  // namespace

template <class Package>
LimitedPurchasesModel<Package>::LimitedPurchasesModel(LimitedPurchasesSavegame<Names>& savegame, IProductCatalogue<Package>& catalogue,
                                                      shop::IPackageTermsProvider& terms, const Occasions& occasions,
                                                      backend::IVorrelService<shop::ShopEventAppearance>* calendar,
                                                      foundation::ILogger& logger, foundation::IDisposer& disposer)
    : savegame_(savegame), logger_(logger) {
  if (calendar && calendar->IsComplete()) {
    std::vector<std::string> running;
    foundation::Disposer once;
    for (const shop::ShopEventTheme theme : foundation::EnumValues<shop::ShopEventTheme>())
      occasions.ObserveSale({theme}).Subscribe(once, [&running](const std::string& sale) { running.push_back(sale); });
    std::erase_if(savegame_.AmountPurchasedByShopEventPurchasableId,
                  [&running](const auto& count) { return !std::ranges::count(running, count.ShopEventId); });
  }
  for (const Package& package : catalogue.GetPackages()) {
    const shop::PackageTerms sold = GetTerms(terms, package);
    if (!sold.MaxAmountPurchasable) continue;
    Limit& limit = limits_.emplace_back(package.Id, *sold.MaxAmountPurchasable, !sold.ShopEvents.empty());
    occasions.ObserveSale(sold.ShopEvents).Subscribe(disposer, [this, &limit](const std::string& sale) {
      limit.Sale = sale;
      Update(limit);
    });
  }
}

template <class Package>
const foundation::ReactiveProperty<LimitedPurchasesProgress>* LimitedPurchasesModel<Package>::FindProgress(int id) const {
  const auto limit = std::ranges::find(limits_, id, &Limit::Id);
  return limit == limits_.end() ? nullptr : &limit->Progress;
}

template <class Package>
void LimitedPurchasesModel<Package>::OnPurchaseComplete(int id) {
  const auto limit = std::ranges::find(limits_, id, &Limit::Id);
  if (limit == limits_.end()) return;
  if (int* const count = FindCount(*limit))
    ++*count;
  else
    logger_.Error("Purchasable ID {} was purchased when no shop event for it was active", id);
  Update(*limit);
}

template <class Package>
int* LimitedPurchasesModel<Package>::FindCount(const Limit& limit) {
  if (!limit.IsForSales) return &savegame_.AmountPurchasedByPurchasableId[limit.Id];
  if (limit.Sale.empty()) return nullptr;
  auto& counts = savegame_.AmountPurchasedByShopEventPurchasableId;
  const auto found = std::ranges::find_if(
      counts, [&limit](const auto& count) { return count.ShopEventId == limit.Sale && count.PurchasableId == limit.Id; });
  if (found != counts.end()) return &found->AmountPurchased;
  counts.push_back({limit.Sale, limit.Id, 0});
  return &counts.back().AmountPurchased;
}

template <class Package>
void LimitedPurchasesModel<Package>::Update(Limit& limit) {
  const int* const count = FindCount(limit);
  limit.Progress.Set({count ? *count : 0, limit.Maximum});
}

template class LimitedPurchasesModel<IapPackage>;
template class LimitedPurchasesModel<IgpPackage>;

}  // namespace items
