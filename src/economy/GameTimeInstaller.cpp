#include "economy/GameTimeInstaller.h"

#include "economy/GameTimeModel.h"

namespace economy {

void GameTimeInstaller::Install(foundation::Context& game) { game.BindAtOnce<GameTimeModel>(); }

}  // namespace economy
