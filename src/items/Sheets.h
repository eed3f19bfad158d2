// The tables of items and packages. assets/data/global/README.md explains how they are connected.
#pragma once

#include <string>
#include <string_view>

#include "foundation/Fields.h"

namespace items {

// Ids in IapPackages, GameItems and CaptainSummary that the code refers to. Another one is events::SeasonCaptain.
constexpr int NoAdsPackage = 1, ComboPackage = 5, SeasonTicketPackage = 90;
constexpr int DiscountedNoAdsPackage = 6, DiscountedComboPackage = 7;  // temporarily replace those at full price
constexpr int SeasonPoints = 700;
constexpr int FirstCaptain = 1;  // the captain of the tutorials

struct GameItemsRow {
  static constexpr std::string_view Sheet = "GameItems";
  int GameItemId;
  int GameItemType;
  int SubType;
  FIELDS(GameItemId, GameItemType, SubType)
};

struct IapPackagesRow {
  static constexpr std::string_view Sheet = "IapPackages";
  int IapId;
  int IapType;
  int IngameProductType;
  int PlayStoreProductType;
  int AppleStoreProductType;
  std::string PlayStoreId;
  std::string AppleStoreId;
  double ValueFactor;
  FIELDS(IapId, IapType, IngameProductType, PlayStoreProductType, AppleStoreProductType, PlayStoreId, AppleStoreId, ValueFactor)
};

struct IapToGameItemsRow {
  static constexpr std::string_view Sheet = "IapToGameItems";
  int IapId;
  int GameItemId;
  double Amount;
  FIELDS(IapId, GameItemId, Amount)
};

struct IgpPackagesRow {
  static constexpr std::string_view Sheet = "IgpPackages";
  int IgpId;
  int IgpType;
  int ProductType;
  int Cost;
  double ValueFactor;
  FIELDS(IgpId, IgpType, ProductType, Cost, ValueFactor)
};

struct IgpToGameItemsRow {
  static constexpr std::string_view Sheet = "IgpToGameItems";
  int IgpId;
  int GameItemId;
  double Amount;
  FIELDS(IgpId, GameItemId, Amount)
};

}  // namespace items
