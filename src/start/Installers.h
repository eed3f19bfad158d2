// What each context of the game holds. Its file shows that from top to bottom; a feature binds its own things in an installer.
//
//   project        the whole run
//     loading screen   while something loads
//     savegame     from one savegame to the next
//       game       from one reload to the next
//         level    while its city is shown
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
