// Cash, game time, offline cash and income boosts. The numbers are stored in savegames and tables: never change one.
#pragma once

namespace economy {

// The currency of a price in the tables. A price in gems is paid in cash, at a fixed rate.
enum class CurrencyType { Cash = 0, Gems = 1 };
constexpr double CashPerGem = 2000;
constexpr double InitialCash = 1000;  // of each city

// Additive boosts have a factor ("times 2"), multiplicative ones a share ("+25 %"). income/boosts/BoostedTime.h explains how they combine.
enum class BoostType { Additive = 0, Multiplicative = 1 };
enum class BoostKind { Consumable = 0, Permanent = 1, Ad = 2 };
enum class PermanentIncomeBoostType { Small = 1, Large = 2 };
enum class IdleTimeExtensionType { Small = 1, Medium = 2, Large = 3, ExtaLarge = 4 };

}  // namespace economy
