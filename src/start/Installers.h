// One installer for each context of the game. Its file lists the contents; features bind their classes in their own installers.
//
//   project        the whole run
//     loading screen   while something loads
//     savegame     from one savegame to the next
//       game       from one reload to the next
//         level    while its city is the current one
#pragma once

#include "foundation/Forward.h"

namespace start {

struct ProjectInstaller {
  static void Install(foundation::Context& project);
};
struct LoadingScreenInstaller {
  static void Install(foundation::Context& loadingScreen);
};
struct SavegameSceneInstaller {
  static void Install(foundation::Context& savegame);
};
struct GameSceneInstaller {
  static void Install(foundation::Context& game);
};
struct LevelSceneInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace start
