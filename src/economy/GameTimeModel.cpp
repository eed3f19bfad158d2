#include "economy/GameTimeModel.h"

#include <chrono>
#include <cmath>

namespace economy {

using foundation::Ticks;
using namespace std::chrono;

GameTimeModel::GameTimeModel(GameTimeSavegame& savegame, const GameTimeConfig& config, foundation::IFrameTimeProvider& frames)
    : savegame_(savegame), gameSecondsPerSecond_(config.RealToGameTimeMultiplier), frames_(frames) {
  ShowTime();
}

void GameTimeModel::Tick() {
  if (!isEnabled_.Value()) return;
  const double seconds = RealSecondsToGameSeconds(frames_.DeltaTime());
  SkipToTime(Ticks(savegame_.GameTimeTicks) + milliseconds(std::llround(seconds * 1000)));
}

void GameTimeModel::SkipToTime(Ticks time) {
  if (time >= days(1)) ++savegame_.CurrentDay;
  savegame_.GameTimeTicks = (time % days(1)).count();
  ShowTime();
}

void GameTimeModel::ShowTime() {
  const Ticks time(savegame_.GameTimeTicks);
  currentDay_.Set(savegame_.CurrentDay);
  gameTime_.Set(floor<minutes>(time));
  hours_.Set(static_cast<int>(floor<hours>(time).count()));
}

}  // namespace economy
