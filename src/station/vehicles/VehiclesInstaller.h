#pragma once

namespace foundation {
class Context;
}

namespace station {

// For one level: the fire trucks and ambulances of its stations.
struct VehiclesInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace station
