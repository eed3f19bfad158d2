#include "items/packages/PackageProcessor.h"

#include "analytics/Interfaces.h"
#include "foundation/Logger.h"
#include "foundation/ReactiveProperty.h"
#include "items/packages/LimitedPurchases.h"

namespace items {

void PackageProcessor::Process(const IapPackage& package) {
  iapLimits_.OnPurchaseComplete(package.Id);
  if (package.ProductType == ProductType::NonConsumable) bought_.IsOwned(package.Id).Set(true);
  Give(package.RewardItems);
  if (package.ProductType == ProductType::Consumable) bought_.RegisterConsumableIapPurchase();

  if (!analytics_ || !payloads_ || !city_) return;
  logger_.Guard("Telling of a purchase", [&] {
    for (const RewardItem& reward : package.RewardItems) {
      if (reward.GameItemType == GameItemType::Gems)
        analytics_->Publish(payloads_->CreatePremiumCurrencySourcePayload(reward.Amount, package.Id, package.StoreId, "BuyIap",
                                                                          city_->GetCurrentCitySourceContext()));
    }
  });
}

void PackageProcessor::Process(const IgpPackage& package) {
  igpLimits_.OnPurchaseComplete(package.Id);
  Give(package.RewardItems);

  if (!analytics_ || !payloads_ || !city_) return;
  logger_.Guard("Telling of a purchase", [&] {
    analytics_->Publish(payloads_->CreatePremiumCurrencySpentForRewardItemWithPayload(package.RewardItems, package.Cost, "BuyIgp",
                                                                                      city_->GetCurrentCitySourceContext()));
  });
}

// One by one: if something can't be given, he still gets the rest of what he has paid for.
void PackageProcessor::Give(const std::vector<RewardItem>& rewards) {
  for (const RewardItem& reward : rewards) logger_.Guard("Giving what was bought", [&] { items_.Process({reward}); });
}

}  // namespace items
