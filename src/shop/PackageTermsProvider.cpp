#include "shop/PackageTermsProvider.h"

#include "foundation/Find.h"

namespace shop {
namespace {

template <class Settings>
std::optional<int> FindLimit(const std::vector<Settings>& limits, int Settings::*id, int package) {
  const Settings* const limit = foundation::FindOrNull(limits, package, id);
  return limit ? std::optional(limit->MaxAmountPurchasable) : std::nullopt;
}

}  // namespace

IapPackageTerms PackageTermsProvider::GetIapTerms(int iapId) const {
  IapPackageTerms terms;
  terms.ShopEvents = config_.GetShopEventsByIapId(iapId);
  terms.MaxAmountPurchasable = FindLimit(config_.LimitedPurchasesIapPackages, &LimitedPurchasesIapPackageSettings::IapId, iapId);
  if (const auto* const captain = config_.TryGetCaptainIapOfferSettings(iapId)) {
    terms.CaptainAvailability = captain->AvailabilityType;
    if (captain->EventThemeRequirement) terms.EventThemeRequirement = *captain->EventThemeRequirement;
  }
  if (const auto* const combo = config_.TryGetComboOfferPackageSettings(iapId))
    terms.MinAvailableItems = combo->MinAvailableItemsForPackageAvailability;
  if (const auto* const pair = config_.TryGetDoubleGemsIapOfferSettingsByStandardGemsIapId(iapId))
    terms.DoublePackIapId = pair->DoublePackIapId;
  if (const auto* const offer = config_.TryGetDiscountedOfferIapPackageSettings(iapId))
    terms.DiscountAvailability = offer->AvailabilityType;
  if (const auto* const followup = config_.TryGetFollowupIapOfferSettings(iapId)) {
    terms.Followup = FollowupTerms{followup->AvailabilityType, followup->UnlocksAfterIapId, {}};
    for (const auto& captain : followup->EventCaptainSettings) terms.Followup->EventCaptains.emplace(captain.EventTheme, captain.IapId);
  }
  return terms;
}

PackageTerms PackageTermsProvider::GetIgpTerms(int igpId) const {
  return {config_.GetShopEventsByIgpId(igpId),
          FindLimit(config_.LimitedPurchasesIgpPackages, &LimitedPurchasesIgpPackageSettings::IgpId, igpId)};
}

}  // namespace shop
