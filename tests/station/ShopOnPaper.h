// What the shop sells for cash, and what a player has of it. He takes it along from city to city.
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
    double OfflineSeconds = 0, IncomeShare = 0;  // that come with it
    bool IsOwned = false;
  };
  std::vector<Package> Packages;
  std::vector<Package> Chests;  // bought again and again, the dearest first

  double OfflineSeconds() const;
  double IncomeFactor() const;
};

}  // namespace station
