#pragma once

#include "foundation/Localization.h"
#include "items/PackageInterfaces.h"

namespace events {

// The pass as the store has it: with season points to begin with. Without such a package there are none.
class SeasonPassTicket final {
 public:
  SeasonPassTicket(const items::IIapPackageCollectionModel& packages, const foundation::ILocalizationService& texts) : texts_(texts) {
    constexpr int Package = 90;
    if (const items::IIapPackageModel* const ticket = packages.TryGetPackage(Package))
      points_ = ticket->GetRewardAmountOfType(items::GameItemType::SeasonPoint);
  }

  foundation::Observable<std::string> ObserveDescription() const { return texts_.ObserveText("SeasonPassInfoDescription1", points_); }

 private:
  const foundation::ILocalizationService& texts_;
  double points_ = 0;
};

}  // namespace events
