// The tables of what the player can own and buy. assets/data/global/README.md tells how they hang together.
#pragma once

#include <string>
#include <string_view>

namespace items {

// Rows that the game itself names, in IapPackages, GameItems and CaptainSummary; events::SeasonCaptain is another.
constexpr int NoAdsPackage = 1, ComboPackage = 5, SeasonTicketPackage = 90;
constexpr int DiscountedNoAdsPackage = 6, DiscountedComboPackage = 7;  // stand in the place of theirs for a while
constexpr int SeasonCaptainCards = 604, SeasonPoints = 700;
constexpr int FirstCaptain = 1;  // of the lessons

struct GameItemsRow {
  static constexpr std::string_view Sheet = "GameItems";
  int GameItemId;
  int GameItemType;
  int SubType;
  static void Fields(auto& row, auto&& field) {
    field("GameItemId", row.GameItemId);
    field("GameItemType", row.GameItemType);
    field("SubType", row.SubType);
  }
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
  static void Fields(auto& row, auto&& field) {
    field("IapId", row.IapId);
    field("IapType", row.IapType);
    field("IngameProductType", row.IngameProductType);
    field("PlayStoreProductType", row.PlayStoreProductType);
    field("AppleStoreProductType", row.AppleStoreProductType);
    field("PlayStoreId", row.PlayStoreId);
    field("AppleStoreId", row.AppleStoreId);
    field("ValueFactor", row.ValueFactor);
  }
};

struct IapToGameItemsRow {
  static constexpr std::string_view Sheet = "IapToGameItems";
  int IapId;
  int GameItemId;
  double Amount;
  static void Fields(auto& row, auto&& field) {
    field("IapId", row.IapId);
    field("GameItemId", row.GameItemId);
    field("Amount", row.Amount);
  }
};

struct IgpPackagesRow {
  static constexpr std::string_view Sheet = "IgpPackages";
  int IgpId;
  int IgpType;
  int ProductType;
  int Cost;
  double ValueFactor;
  static void Fields(auto& row, auto&& field) {
    field("IgpId", row.IgpId);
    field("IgpType", row.IgpType);
    field("ProductType", row.ProductType);
    field("Cost", row.Cost);
    field("ValueFactor", row.ValueFactor);
  }
};

struct IgpToGameItemsRow {
  static constexpr std::string_view Sheet = "IgpToGameItems";
  int IgpId;
  int GameItemId;
  double Amount;
  static void Fields(auto& row, auto&& field) {
    field("IgpId", row.IgpId);
    field("GameItemId", row.GameItemId);
    field("Amount", row.Amount);
  }
};

}  // namespace items
