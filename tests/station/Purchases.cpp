// Prints what a sensible player buys in each city, in which order and when, and after that the milestones:
//   firehouse_purchases [city folder...]
#include <fmt/format.h>

#include <algorithm>

#include "SensiblePlayer.h"
#include "station/CityData.h"
#include "station/ImportEntityProvider.h"

namespace station {
namespace {

struct City {
  const char* Folder;
  double NextCityPrice;  // of the city that is paid for with this one's cash
  int Days;
};
constexpr City Cities[] = {
    {"IdleCity", 6e8, 21}, {"CapitalCity", 6e9, 35}, {"DesertCity", 0, 35}, {"TropicalCity", 0, 7}, {"ArcticCity", 0, 7}};

std::string Name(const Purchase& purchase) {
  const std::string room = fmt::format("station {} {}", purchase.Station, ToString(purchase.Area));
  switch (purchase.Kind) {
    case PurchaseKind::Item:
      return fmt::format("{} item {} level {}", room, purchase.Item, purchase.Level);
    case PurchaseKind::Staff:
      return room + " staff";
    case PurchaseKind::Room:
      return fmt::format("{} expanded to level {}", room, purchase.Level);
    case PurchaseKind::Complex:
      return fmt::format("station {} ambulance complex", purchase.Station);
    case PurchaseKind::Station:
      return fmt::format("station {}", purchase.Station);
    case PurchaseKind::NextCity:
      return "the next city";
  }
  return "";
}

std::string Time(double hours) {
  if (hours < 2) return fmt::format("{:.1f} min", hours * 60);
  return hours < 48 ? fmt::format("{:.1f} h", hours) : fmt::format("{:.1f} days", hours / 24);
}

bool IsMilestone(const Purchase& purchase) {
  const bool isVehicle = purchase.Kind == PurchaseKind::Item && purchase.Level == 1 && purchase.Item % 100 <= 4 &&
                         (purchase.Area == AreaType::Garage || purchase.Area == AreaType::MedicalGarage);
  return isVehicle || purchase.Kind >= PurchaseKind::Room || (purchase.Area == AreaType::WaterStationPlatform && purchase.Level == 1);
}

void Print(const City& city, const ImportEntityProvider& sheets) {
  CityData data(city.Folder, sheets);
  SensiblePlayer player(data, city.Folder == Cities[0].Folder, city.NextCityPrice);
  player.Play(city.Days);
  fmt::print("\n{}: {:>12} {:>14} {:>16} {:>16}\n", city.Folder, "after", "cost", "gain a minute", "income a minute");
  for (const Purchase& purchase : player.Purchases()) {
    fmt::print("  {:50} {:>10} {:14.0f} {:+14.1f} {:14.0f} {:5.0f}\n", Name(purchase), Time(purchase.Hours), purchase.Cost,
               purchase.GainPerMinute, purchase.IncomePerMinute, purchase.SecondsWaited);
  }
  fmt::print("\n{}, milestones:\n", city.Folder);
  for (const Purchase& purchase : player.Purchases()) {
    if (IsMilestone(purchase)) fmt::print("  {:50} {:>10} {:14.0f}\n", Name(purchase), Time(purchase.Hours), purchase.Cost);
  }
  fmt::print(
      "{} of {} upgrades\n",
      std::count_if(player.Purchases().begin(), player.Purchases().end(), [](const Purchase& p) { return p.Kind == PurchaseKind::Item; }),
      data.UpgradeablesCountData().TotalAmountOfUpgrades());
}

}  // namespace
}  // namespace station

int main(int count, char** names) {
  const station::ImportEntityProvider sheets({SOURCE_DIR "/assets/data"});
  for (const station::City& city : station::Cities) {
    if (count == 1 || std::find(names + 1, names + count, std::string_view(city.Folder)) != names + count) Print(city, sheets);
  }
}
