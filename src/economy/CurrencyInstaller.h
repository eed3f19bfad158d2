#pragma once

namespace foundation {
class Context;
}

namespace economy {

// For one savegame, whose sections are bound already: the money of all cities.
struct CurrencyInstaller {
  static void Install(foundation::Context& savegame);
};

}  // namespace economy
