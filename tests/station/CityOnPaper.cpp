#include "station/CityOnPaper.h"

#include <algorithm>
#include <cmath>

namespace station {
namespace {

constexpr double GameHour = 60, DurationToWaterStation = 15;  // real seconds, from the configuration
constexpr double WalkingSeconds = 21, ShortestDrive = 12;     // measured with firehouse_served

std::size_t Index(auto value) { return static_cast<std::size_t>(value); }

double Narrowest(double a, double b, double sharpness) {
  const double low = std::min(a, b), high = std::max(a, b);
  if (low <= 0) return 0;
  return sharpness == CityOnPaper::Exactly ? low : low * std::pow(1 + std::pow(low / high, sharpness), -1 / sharpness);
}

struct IncidentStats {
  double Crew;
  AreaType Garage;
  StatType Interval, Equip, Lockers, Duration, Vehicles, StaffSlots, Cash;
};
constexpr IncidentStats Incidents[] = {
    {4, AreaType::Garage, StatType::IncidentSpawnInterval, StatType::EquipmentDuration, StatType::LockerSlotsAmount,
     StatType::ResolutionDuration, StatType::FireTruckAmount, StatType::FirefighterSlotsAmount, StatType::ResolutionIncome},
    {3, AreaType::MedicalGarage, StatType::MedicalIncidentSpawnInterval, StatType::MedicalEquipmentDuration,
     StatType::MedicalLockerSlotsAmount, StatType::MedicalResolutionDuration, StatType::AmbulanceAmount, StatType::ParamedicSlotsAmount,
     StatType::MedicalResolutionIncome}};

}  // namespace

CityOnPaper::CityOnPaper(ICityData& data, bool isFirstCity) : data_(data) {
  for (const int id : data.FireStationData().GetFireStationIds()) {
    StationOnPaper& station = stations_.emplace_back();
    station.Id = id;
    for (std::size_t stat = 0; stat < station.Base.size(); ++stat) {
      const bool isStat = stat < 22 || stat > 29;
      if (isStat) station.Base[stat] = data.BaseStatsData().GetBaseStatValue(static_cast<StatType>(stat), id);
    }
    for (const AreaType area : data.AreaData().GetAvailableAreas(id)) station.AreaLevels[Index(area)] = 1;
  }
  StationOnPaper& first = stations_.front();
  first.IsOpen = true;
  GiveFreeThings(first);
  if (first.AreaLevels[Index(AreaType::WaterStationPlatform)] > 0) {
    SetItemLevel(first, AreaType::WaterStationPlatform, 1, 1);
    SetItemLevel(first, AreaType::WaterStationPlatform, 2, 1);
  }
  if (!isFirstCity) return;
  SetItemLevel(first, AreaType::Garage, 1, 1);
  SetItemLevel(first, AreaType::Equipment, 1, 1);
  SetItemLevel(first, AreaType::Kitchen, 1, 1);
  SetItemLevel(first, AreaType::Bathroom, 1, 1);
  SetItemLevel(first, AreaType::Bathroom, 2, 1);
  for (const AreaType area : data.StaffData().GetAvailableStaffAreas(first.Id))
    first.Staff[Index(area)] = data.StaffData().GetAmountPerHire({first.Id, area});
}

double CityOnPaper::Stat(const StationOnPaper& station, StatType stat) const {
  const double base = station.Base[Index(stat)], boost = station.Boosts[Index(stat)];
  switch (GetValueType(stat)) {
    case StatValueType::Duration:
      return base / (1 + boost);
    case StatValueType::Velocity:
      return base * (1 + boost);
    default:
      return base + boost;
  }
}

StatType CityOnPaper::StaffSlots(AreaType area) const {
  if (area == AreaType::Lobby) return StatType::PhoneOperatorSlotsAmount;
  return area == AreaType::Garage ? StatType::FirefighterSlotsAmount : StatType::ParamedicSlotsAmount;
}

bool CityOnPaper::CanUse(const StationOnPaper& station, AreaType area) const {
  const bool isMedical = area == AreaType::MedicalEquipment || area == AreaType::MedicalGarage;
  return station.IsOpen && station.AreaLevels[Index(area)] > 0 && (!isMedical || station.HasComplex);
}

IncomeOnPaper CityOnPaper::StationIncome(const StationOnPaper& station, double sharpness, double waterShare, double& trucks) const {
  const double fillVelocity = Stat(stations_.front(), StatType::WaterTruckFillVelocity);
  double rates[2] = {}, durations[2] = {}, crewPerSecond = 0;
  for (std::size_t i = 0; i < 2; ++i) {
    const IncidentStats& incident = Incidents[i];
    const double staffSlots = Stat(station, incident.StaffSlots);
    if (staffSlots <= 0) continue;
    durations[i] = Stat(station, incident.Duration);
    if (i == 0 && fillVelocity > 0) {
      durations[i] += DurationToWaterStation + Stat(stations_.front(), StatType::WaterTruckStorage) / fillVelocity;
    }
    const double efficiency = std::min(1.0, station.Staff[Index(incident.Garage)] / staffSlots);
    rates[i] = Narrowest(Stat(station, incident.Vehicles) / durations[i] * efficiency,
                         0.5 / Stat(station, incident.Equip) * Stat(station, incident.Lockers) / incident.Crew, sharpness);
    crewPerSecond += rates[i] * incident.Crew;
  }
  const double kitchen = Stat(station, StatType::KitchenDuration), bathroom = Stat(station, StatType::BathroomDuration);
  const double rest = Stat(station, StatType::KitchenTableSlotsAmount) / kitchen + Stat(station, StatType::ToiletSlotsAmount) / bathroom;
  const double calls = 1.5 * station.Staff[Index(AreaType::Lobby)] / Stat(station, StatType::CallDuration);
  const double rested = crewPerSecond > 0 ? Narrowest(rest / crewPerSecond, 1, sharpness) : 0;
  const double resolved = (rates[0] + rates[1]) * rested;
  const double answered = resolved > 0 ? Narrowest(calls / resolved, 1, sharpness) : 0;
  trucks += rates[0] * rested * answered;

  IncomeOnPaper income;
  for (std::size_t i = 0; i < 2; ++i) {
    if (rates[i] <= 0) continue;
    const IncidentStats& incident = Incidents[i];
    double rate = Narrowest(rates[i] * rested * answered, 1 / station.Base[Index(incident.Interval)], sharpness);
    if (i == 0) rate *= waterShare;
    const double cash = Stat(station, incident.Cash);
    income.Passive += 0.5 * rate * cash;
    const double equipping = Stat(station, incident.Equip) * std::max(1.0, incident.Crew / Stat(station, incident.Lockers));
    const double round = WalkingSeconds + std::max(ShortestDrive, durations[i]) + 2 * equipping + (kitchen + bathroom) / 2;
    // In play, a fire truck without a lane waits for one; the game's formulas ignore that.
    const bool canFill = i == 1 || stations_.front().AreaLevels[Index(AreaType::WaterStationPlatform)] == 0 ||
                         Stat(stations_.front(), StatType::WaterTruckFillSlotsAmount) > 0;
    if (canFill) income.Floor += Narrowest(rate, station.Staff[Index(incident.Garage)] / incident.Crew / round, sharpness) * cash;
  }
  income.Passive += Stat(station, StatType::ItemsPassiveIncome) / GameHour;
  for (const AreaType area : data_.StaffData().GetAvailableStaffAreas(station.Id)) {
    income.Wages += station.Staff[Index(area)] * data_.StaffData().GetCostPerGameHour({station.Id, area}) / GameHour;
  }
  return income;
}

// The share of the fire trucks that the city's water station can refill.
double CityOnPaper::WaterShare(double trucks) const {
  const StationOnPaper& first = stations_.front();
  const double slots = Stat(first, StatType::WaterTruckFillSlotsAmount), storage = Stat(first, StatType::WaterTruckStorage);
  if (slots <= 0 || storage <= 0 || trucks <= 0) return 1;
  const double filled = std::min(Stat(first, StatType::WaterProductionVelocity), slots * Stat(first, StatType::WaterTruckFillVelocity));
  return std::min(1.0, filled / storage / trucks);
}

IncomeOnPaper CityOnPaper::Income(double sharpness) const {
  double trucks = 0, unused = 0;
  for (const StationOnPaper& station : stations_) {
    if (station.IsOpen) StationIncome(station, sharpness, 1, trucks);
  }
  const double water = WaterShare(trucks);
  IncomeOnPaper all;
  for (const StationOnPaper& station : stations_) {
    if (!station.IsOpen) continue;
    const IncomeOnPaper one = StationIncome(station, sharpness, water, unused);
    all.Floor += one.Floor;
    all.Passive += one.Passive;
    all.Wages += one.Wages;
  }
  return all;
}

void CityOnPaper::Add(const Purchase& purchase) {
  StationOnPaper& station = *std::ranges::find(stations_, purchase.Station, &StationOnPaper::Id);
  switch (purchase.Kind) {
    case PurchaseKind::Item:
      return SetItemLevel(station, purchase.Area, purchase.Item, purchase.Level);
    case PurchaseKind::Staff:
      station.Staff[Index(purchase.Area)] += data_.StaffData().GetAmountPerHire({station.Id, purchase.Area});
      return;
    case PurchaseKind::Room:
      station.AreaLevels[Index(purchase.Area)] = purchase.Level;
      return;
    case PurchaseKind::Complex:
      station.HasComplex = true;
      return GiveFreeThings(station);
    case PurchaseKind::Station:
      station.IsOpen = true;
      return GiveFreeThings(station);
    case PurchaseKind::NextCity:
    case PurchaseKind::Shop:
      return;
  }
}

void CityOnPaper::SetItemLevel(StationOnPaper& station, AreaType area, int item, int level) {
  int& current = station.ItemLevels[Index(area)][item];
  IAreaItemData& items = data_.GetItemData(area);
  const auto add = [&](StatType stat, auto value) { station.Boosts[Index(stat)] += value(level) - value(current); };
  const auto slots = [&](int l) { return static_cast<double>(items.GetInteractionSlotsAmount(item, l)); };
  add(StatType::ItemsPassiveIncome, [&](int l) { return items.GetPassiveCash(item, l); });
  switch (area) {
    case AreaType::Lobby:
      add(StatType::CallDuration, [&](int l) { return data_.LobbyItemData().GetCallSpeedBoost(item, l); });
      add(StatType::PhoneAmount, [&](int l) { return data_.LobbyItemData().GetPhoneAmountBoost(item, l); });
      add(StatType::PhoneOperatorSlotsAmount, [&](int l) { return data_.LobbyItemData().GetStaffAmountBoost(item, l); });
      break;
    case AreaType::Equipment:
      add(StatType::EquipmentDuration, [&](int l) { return data_.EquipmentItemData().GetEquipmentSpeedBoost(item, l); });
      add(StatType::LockerSlotsAmount, slots);
      break;
    case AreaType::Garage:
      add(StatType::ResolutionDuration, [&](int l) { return data_.GarageItemData().GetResolutionSpeedBoost(item, l); });
      add(StatType::ResolutionIncome, [&](int l) { return data_.GarageItemData().GetIncomeBoost(item, l); });
      add(StatType::FireTruckAmount, [&](int l) { return data_.GarageItemData().GetFireTruckAmountBoost(item, l); });
      add(StatType::FirefighterSlotsAmount, [&](int l) { return data_.GarageItemData().GetStaffAmountBoost(item, l); });
      break;
    case AreaType::Kitchen:
      add(StatType::KitchenDuration, [&](int l) { return data_.KitchenItemData().GetKitchenSpeedBoost(item, l); });
      add(StatType::KitchenTableSlotsAmount, slots);
      break;
    case AreaType::Bathroom:
      add(StatType::BathroomDuration, [&](int l) { return data_.BathroomItemData().GetBathroomSpeedBoost(item, l); });
      add(StatType::ToiletSlotsAmount, slots);
      break;
    case AreaType::Waiting:
      break;
    case AreaType::MedicalEquipment:
      add(StatType::MedicalEquipmentDuration, [&](int l) { return data_.MedicalEquipmentItemData().GetEquipmentSpeedBoost(item, l); });
      add(StatType::MedicalLockerSlotsAmount, slots);
      break;
    case AreaType::MedicalGarage:
      add(StatType::MedicalResolutionDuration, [&](int l) { return data_.MedicalGarageItemData().GetResolutionSpeedBoost(item, l); });
      add(StatType::MedicalResolutionIncome, [&](int l) { return data_.MedicalGarageItemData().GetIncomeBoost(item, l); });
      add(StatType::AmbulanceAmount, [&](int l) { return data_.MedicalGarageItemData().GetAmbulanceAmountBoost(item, l); });
      add(StatType::ParamedicSlotsAmount, [&](int l) { return data_.MedicalGarageItemData().GetStaffAmountBoost(item, l); });
      break;
    case AreaType::WaterStationPlatform:
      add(StatType::WaterProductionVelocity, [&](int l) { return data_.WaterStationItemData().GetWaterProductionSpeedBoost(item, l); });
      add(StatType::WaterTruckFillVelocity, [&](int l) { return data_.WaterStationItemData().GetWaterTruckFillSpeedBoost(item, l); });
      add(StatType::WaterTruckFillSlotsAmount, slots);
      break;
  }
  current = level;
}

void CityOnPaper::GiveFreeThings(StationOnPaper& station) {
  for (const AreaType area : data_.AreaData().GetAvailableAreas(station.Id)) {
    if (!CanUse(station, area)) continue;
    IAreaItemData& items = data_.GetItemData(area);
    for (const int item : items.GetItemIds(station.Id)) {
      if (items.GetUpgradeCost(item, 0) == 0 && station.ItemLevels[Index(area)][item] == 0) SetItemLevel(station, area, item, 1);
    }
    const AreaId id{station.Id, area};
    int& staff = station.Staff[Index(area)];
    if (staff == 0 && data_.StaffData().DoesRoomHaveStaff(id)) staff = data_.StaffData().GetInitialAmount(id);
  }
}

double CityOnPaper::HireEverybody(StationOnPaper& station) {
  double price = 0;
  for (const AreaType area : data_.StaffData().GetAvailableStaffAreas(station.Id)) {
    const AreaId id{station.Id, area};
    while (station.Staff[Index(area)] < Stat(station, StaffSlots(area))) {
      station.Staff[Index(area)] += data_.StaffData().GetAmountPerHire(id);
      price += data_.StaffData().GetPricePerHire(id);
    }
  }
  return price;
}

}  // namespace station
