#include "play/Game.h"

namespace play {

TEST(Return, GoesOnWithWhatWasPlayedInANewSession) {
  Game game;
  game.Savegame().GemsSavegame.Gems = 321;
  game.Restart(3600);
  EXPECT_EQ(game.Savegame().GemsSavegame.Gems, 321);
  EXPECT_EQ(game.Savegame().SessionSavegame.SessionsCount, 2);
}

TEST(Map, AStationComesIntoTheMiddleWhenItIsTapped) {
  Game game;
  const engine::SceneNode& station = game.FindNode("Station3");
  game.TapNode(station);
  game.Pass(2);
  const engine::Camera& camera = *game.Get<engine::World>().MainCamera();
  EXPECT_LT(glm::distance(camera.ToScreen(station.WorldPosition()), camera.Area().Centre()), 5);
}

}  // namespace play
