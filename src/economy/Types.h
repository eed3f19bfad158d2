// Names of everything about money. The numbers are stored in savegames and tables: never change one.
#pragma once

namespace economy {

// What a table states a price in. Gems are paid in cash, at a fixed rate.
enum class CurrencyType { Cash = 0, Gems = 1 };

}  // namespace economy
