// The shop's packages for cash, and whether the player owns them. They stay valid in every city.
#pragma once

#include <vector>

#include "tables/ImportEntityProvider.h"

namespace station {

class ShopOnPaper {
 public:
  explicit ShopOnPaper(const tables::ImportEntityProvider& sheets);

  struct Package {  // bought once
    int IapId;
    double Cost;
    double OfflineSeconds = 0, IncomeShare = 0;  // the package's effects
    bool IsOwned = false;
  };
  std::vector<Package> Packages;
  std::vector<Package> Chests;  // bought again and again, the dearest first

  double OfflineSeconds() const;
  double IncomeFactor() const;
};

}  // namespace station
