#pragma once

#include "foundation/Time.h"

namespace foundation {
class Context;
}

namespace emergencies {

// All that exists only during a battle. The difficulty and the date are today's.
struct BattleInstaller {
  static void Install(foundation::Context& battle, int difficultyLevel, int level, foundation::DateTime lastResetDate);
};

}  // namespace emergencies
