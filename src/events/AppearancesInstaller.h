#pragma once

namespace foundation {
class Context;
}

namespace events {

// For the whole run: how the calendar's event cities and seasons look.
struct AppearancesInstaller {
  static void Install(foundation::Context& project);
};

}  // namespace events
