// Cash, game time, offline cash and income boosts. The numbers are stored in savegames and tables: never change one.
#pragma once

namespace economy {

// What a table states a price in. Gems are paid in cash, at a fixed rate.
enum class CurrencyType { Cash = 0, Gems = 1 };
constexpr double CashPerGem = 2000;
constexpr double InitialCash = 1000;  // of every city

// Additive ones hold a factor ("times 2"), multiplicative ones a share ("+25 %"); income/boosts/BoostedTime.h says how they work together.
enum class BoostType { Additive = 0, Multiplicative = 1 };
enum class BoostKind { Consumable = 0, Permanent = 1, Ad = 2 };
enum class PermanentIncomeBoostType { Small = 1, Large = 2 };
enum class IdleTimeExtensionType { Small = 1, Medium = 2, Large = 3, ExtaLarge = 4 };

}  // namespace economy
