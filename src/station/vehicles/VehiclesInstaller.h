#pragma once

namespace foundation {
class Context;
}

namespace station {

// For one level: the fire trucks and ambulances of its stations, as far as the stations know them.
struct VehiclesInstaller {
  static void Install(foundation::Context& level);
};

// The same in the scene of their city: what they look like, and how they drive.
struct DrivingInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace station
