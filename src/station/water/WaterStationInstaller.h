#pragma once

namespace foundation {
class Context;
}

namespace station {

// For a level whose city has a water station; others get nothing.
struct WaterStationInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace station
