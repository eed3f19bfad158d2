#pragma once

namespace foundation {
class Context;
}

namespace shop {

// For the whole run: how the calendar's sales look.
struct AppearancesInstaller {
  static void Install(foundation::Context& project);
};

}  // namespace shop
