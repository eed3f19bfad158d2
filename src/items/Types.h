// Items and packages. The numbers are stored in savegames and tables: never change one.
#pragma once

namespace items {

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

enum class GameItemType {
  NoAds = 1,
  IdleTimeExtension = 2,
  PermanentIncomeBoost = 3,
  Gems = 4,
  CaptainCards = 5,
  Chests = 6,
  Boost = 7,
  InstantCash = 8,
  CaptainChoiceCards = 9,
  EntireEventBoost = 10,
  SeasonPoint = 11,
  SeasonPassTicket = 12,
};

// The other types become cash, boost time or season points as soon as they are given.
inline bool CanBeOwned(GameItemType type) {
  using enum GameItemType;
  return type != Gems && type != Boost && type != EntireEventBoost && type != SeasonPoint;
}

// Packages for money.
enum class IapType {
  NoAds = 1,
  IdleTimeExtension = 2,
  PermanentIncomeBoost = 3,
  Gems = 4,
  ComboOffer = 5,
  PremiumCaptain = 6,
  Followup = 7,
  EntireEventBoost = 8,
  DoubleGemsPack = 9,
  DiscountedOffer = 10,
};

// Packages for cash.
enum class IgpType { Chest = 1, Boosts = 2, InstantCash = 3 };

enum class ProductType { Consumable = 0, NonConsumable = 1, Subscription = 2 };

}  // namespace items
