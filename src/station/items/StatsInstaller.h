#pragma once

namespace foundation {
class Context;
}

namespace station {

// For one level: the items of its stations, what they cost and what they do for the stats.
struct StatsInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace station
