#pragma once

namespace foundation {
class Context;
}

namespace station {

// For one level: the emergency calls of its stations, from the first ring until a crew has its vehicle.
struct CallsInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace station
