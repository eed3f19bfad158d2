#pragma once

#include "foundation/Localization.h"
#include "items/PackageInterfaces.h"
#include "items/Sheets.h"

namespace events {

// The package that sells the Gold Pass, and its description with the season points that it includes.
class SeasonPassTicket final {
 public:
  SeasonPassTicket(const items::IIapPackageCollectionModel& packages, const foundation::ILocalizationService& texts)
      : package_(packages.TryGetPackage(items::SeasonTicketPackage)), texts_(texts) {}

  items::IIapPackageModel* Package() const { return package_; }  // null if the store doesn't have it
  foundation::Observable<std::string> ObserveDescription() const {
    return texts_.ObserveText("SeasonPassInfoDescription1",
                              package_ ? package_->GetRewardAmountOfType(items::GameItemType::SeasonPoint) : 0);
  }

 private:
  items::IIapPackageModel* const package_;
  const foundation::ILocalizationService& texts_;
};

}  // namespace events
