// The daily fires for a player who has just got the first captains.
#include "play/BuyEverything.h"
#include "play/Chief.h"

namespace play {
namespace {

using testing::Contains;
using testing::ElementsAre;

TEST(FireSeries, CanBeWonWithinDaysByCaptainsFromTheFirstChests) {
  Game game;
  BuyWholeRoom(game, station::AreaType::Garage);
  MeetCaptains(game);
  Chief chief(game);
  for (int day = 0; day < 3; ++day) chief.PlayDay();
  EXPECT_THAT(chief.Wins(), ElementsAre(ElementsAre(1, 2, 3, 4), Contains(5), Contains(6)))
      << "without paying for any chest; FireHP in FireEmergencySummary.csv decides it";
}

}  // namespace
}  // namespace play
