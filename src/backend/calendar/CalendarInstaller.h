#pragma once

namespace foundation {
class Context;
}

namespace backend {

// For the whole run: what the services announce. How it looks comes from events and shop.
struct CalendarInstaller {
  static void Install(foundation::Context& project);
};

}  // namespace backend
