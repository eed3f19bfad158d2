#pragma once

namespace foundation {
class Context;
}

namespace city {

// What is to be seen and heard in the level's city.
struct CityInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace city
