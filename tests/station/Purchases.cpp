// Prints what a sensible player buys in each city, in which order and when, and after that the milestones:
//   firehouse_purchases [city folder...]
#include <algorithm>
#include <optional>

#include "city/Types.h"
#include "engine/base/ConfigFile.h"
#include "station/SensiblePlayer.h"
#include "tables/CityData.h"
#include "tables/ImportEntityProvider.h"

namespace station {
namespace {

struct City {
  const char* Folder;
  int Days;
  std::optional<city::CityId> NextCity;  // that is paid for with this one's cash
};
constexpr City Cities[] = {{"IdleCity", 21, city::CityId::CapitalCity},
                           {"CapitalCity", 35, city::CityId::DesertCity},
                           {"DesertCity", 35, {}},
                           {"TropicalCity", 7, {}},
                           {"ArcticCity", 7, {}}};

void Print(const City& city, const tables::ImportEntityProvider& sheets) {
  tables::CityData data(city.Folder, sheets);
  double nextCityPrice = 0;
  for (const city::CitySettings& settings : engine::LoadConfig<city::CityConfig>(SOURCE_DIR "/assets/config").Cities) {
    if (settings.CityId == city.NextCity) nextCityPrice = settings.Cost;
  }
  SensiblePlayer player(data, city.Folder == Cities[0].Folder, nextCityPrice);
  player.Play(city.Days);
  PrintPurchases(city.Folder, player.Purchases(), data);
}

}  // namespace
}  // namespace station

int main(int count, char** names) {
  const tables::ImportEntityProvider sheets({SOURCE_DIR "/assets/data"});
  for (const station::City& city : station::Cities) {
    if (count == 1 || std::find(names + 1, names + count, std::string_view(city.Folder)) != names + count) Print(city, sheets);
  }
}
