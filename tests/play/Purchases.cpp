// Plays a city as it is and prints what a sensible player buys in it, and when. After that, what he earned in a minute and
// what the city on paper makes of the same things:
//   firehouse_played [MINUTES [CITY]]    CITY is a CityId: 1 the first city, 2 the capital, 4 the desert
#include <fmt/format.h>

#include "play/Player.h"
#include "station/CityOnPaper.h"
#include "tables/Interfaces.h"

int main(int count, char** arguments) {
  play::Game game;
  const auto city = static_cast<city::CityId>(count > 2 ? std::stoi(arguments[2]) : 1);
  game.Get<tutorials::ITutorialPoolPersistence>().IsCompleted(tutorials::TutorialType::WaterStationTutorial).Set(false);  // buys a pump
  game.MoveTo(city);
  play::Player player(game);
  player.Play(60 * (count > 1 ? std::stod(arguments[1]) : 60));
  auto& data = game.Get<tables::ICityData>();
  station::PrintPurchases(city::ToString(city), player.Purchases(), data);

  station::CityOnPaper paper(data, false);
  fmt::print("\n  {:>10} {:>14} {:>14}\n", "after", "earning", "on paper");
  int minutes = 0;
  for (const station::Purchase& purchase : player.Purchases()) {
    if (purchase.Hours * 60 > minutes + 5) {
      minutes += 5;
      fmt::print("  {:>6} min {:>14.0f} {:>14.0f}\n", minutes, purchase.IncomePerMinute,
                 paper.Income(station::CityOnPaper::Exactly).Playing() * 60);
    }
    paper.Add(purchase);
  }
}
