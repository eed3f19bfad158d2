// Offers in the shop.
#pragma once

#include "foundation/SerializableTime.h"

namespace shop {

enum class ShopSection {
  Default = 0,
  SpecialOffers = 1,
  ProfitBoostOffers = 2,
  IdleTimeOffers = 3,
  Gems = 4,
  Chests = 5,
  InstantCash = 6,
  Boosts = 7,
  Captains = 8,
  BlackFridayDiscounts = 9,
  ChristmasDiscounts = 10,
  GenericDiscounts = 11,
  DiscountedOffers = 12,
};

enum class ShopEventTheme { BlackFriday = 1, Halloween = 2, Christmas = 3, Generic = 4 };

// What the calendar says of a sale besides its times.
struct ShopEventAppearance {
  ShopEventTheme Theme;
};

struct NoAdsOfferTriggerSavegame {
  int WatchedVideosCount = 0;
  foundation::SerializableTimestamp LastIapPurchaseTimestamp;
  static void Fields(auto& record, auto&& field) {
    field("WatchedVideosCount", record.WatchedVideosCount);
    field("LastIapPurchaseTimestamp", record.LastIapPurchaseTimestamp);
  }
};

}  // namespace shop
