// Plays the first city as it is and prints what a sensible player buys in it, and when:
//   firehouse_played [minutes]
#include "play/Player.h"
#include "tables/Interfaces.h"

int main(int count, char** arguments) {
  play::Game game;
  play::Player player(game);
  player.Play(60 * (count > 1 ? std::stod(arguments[1]) : 60));
  station::PrintPurchases("IdleCity", player.Purchases(), game.Get<tables::ICityData>());
}
