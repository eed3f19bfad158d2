// The cities. The numbers are stored in savegames and tables: never change one.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "app/Types.h"
#include "economy/Types.h"
#include "foundation/Dictionary.h"
#include "foundation/SerializableTime.h"
#include "station/Types.h"

namespace city {

enum class CityId { IdleCity = 1, CapitalCity = 2, ComingSoon = 3, DesertCity = 4, EventCity = 10000 };

std::string ToString(CityId cityId);

// As the list of cities shows them.
enum class CityState { Locked = 0, Unlocked = 1, Active = 2, ComingSoon = 3 };

enum class AreaInfoPanelTabType { Upgrade = 0, Expand = 1, Captain = 2 };

// How near the map's camera looks; GameCameraConfig says what that means.
enum class CameraZoomLevel { Default = 0, Min = 1, Max = 2, Focus = 3 };
// The map, the choice of captains for a battle, and the burning house.
enum class CameraType { Game = 0, CharacterSelection = 1, City = 2 };

struct CitySavegame {
  foundation::Dictionary<int, station::FireStationSavegame> FireStations;
  economy::AdBoostSavegame AdBoost;
  economy::IdleSavegame IdleSavegame;
  economy::TimedBoostPoolSavegame TimedBoostPoolSavegame;
  static void Fields(auto& record, auto&& field) {
    field("FireStations", record.FireStations);
    field("AdBoost", record.AdBoost);
    field("IdleSavegame", record.IdleSavegame);
    field("TimedBoostPoolSavegame", record.TimedBoostPoolSavegame);
  }
};

struct CityCollectionSavegame {
  CityId CurrentCityId = CityId::IdleCity;
  foundation::Dictionary<CityId, CitySavegame> Cities;  // the unlocked ones
  static void Fields(auto& record, auto&& field) {
    field("CurrentCityId", record.CurrentCityId);
    field("Cities", record.Cities);
  }
};

enum class HudButtonType { Settings = 0, Statistics = 1, Shop = 2, CaptainCollection = 3, FireEmergency = 4, CitySelection = 5 };

// Goes over the event bus before the button does its work.
struct HudButtonPressedEvent {
  HudButtonType ButtonType;
};

struct HudSavegame {
  foundation::SerializableDateTime StatisticsLastSeenDate;
  static void Fields(auto& record, auto&& field) { field("StatisticsLastSeenDate", record.StatisticsLastSeenDate); }
};

struct WhatsNewSavegame {
  bool IsAppFreshInstalled = true;
  foundation::Dictionary<std::string, bool> SeenUpdates;
  static void Fields(auto& record, auto&& field) {
    field("IsAppFreshInstalled", record.IsAppFreshInstalled);
    field("SeenUpdates", record.SeenUpdates);
  }
};

struct CityStationSettings {
  int Id;
  std::string Name;                       // a term
  std::optional<std::string> UnlockText;  // another one, for the sign on its site; the first station is there from the start
  std::string PreviewSprite;
  static void Fields(auto& record, auto&& field) {
    field("Id", record.Id);
    field("Name", record.Name);
    field("UnlockText", record.UnlockText);
    field("PreviewSprite", record.PreviewSprite);
  }
};

// What its crews drive to calls of one type.
struct VehicleMapping {
  station::IncidentType IncidentType;
  station::EmergencyVehicleType EmergencyVehicleType;
  static void Fields(auto& record, auto&& field) {
    field("IncidentType", record.IncidentType);
    field("EmergencyVehicleType", record.EmergencyVehicleType);
  }
};

// What a designer says about a city besides its balancing tables. A level binds those of the city that it shows.
struct CitySettingsBase {
  std::string NameTermKey;
  std::string DescriptionTermKey;
  std::string IconSprite;
  std::string CashSprite;
  std::vector<std::string> CashParticleMaterials;  // what flies about when a call pays
  int SceneIndex;                                  // of its level scene, 4 and up
  double Cost;                                     // to unlock it, in the cash of CostResource
  CityId CostResource;
  std::string DataPrefix;  // its folder in assets/data/
  bool ComingSoon;
  std::optional<app::MusicId> MusicClip;  // none: the default music
  std::vector<CityStationSettings> FireStations;
  std::vector<VehicleMapping> VehicleMappings;
  std::optional<float> DurationToWaterStationInSeconds;  // a fire truck's drive, where there is such a station

  bool HasWaterStation() const { return DurationToWaterStationInSeconds.has_value(); }
  std::string CashInlineSprite() const;                                // for texts
  std::string FormatCash(double amount) const;                         // with that coin before it
  const CityStationSettings& GetFireStation(int fireStationId) const;  // throws std::out_of_range, as the next one does
  station::EmergencyVehicleType GetVehicleType(station::IncidentType incident) const;

 protected:
  static void BaseFields(auto& record, auto&& field) {
    field("NameTermKey", record.NameTermKey);
    field("DescriptionTermKey", record.DescriptionTermKey);
    field("IconSprite", record.IconSprite);
    field("CashSprite", record.CashSprite);
    field("CashParticleMaterials", record.CashParticleMaterials);
    field("SceneIndex", record.SceneIndex);
    field("Cost", record.Cost);
    field("CostResource", record.CostResource);
    field("DataPrefix", record.DataPrefix);
    field("ComingSoon", record.ComingSoon);
    field("MusicClip", record.MusicClip);
    field("FireStations", record.FireStations);
    field("VehicleMappings", record.VehicleMappings);
    field("DurationToWaterStationInSeconds", record.DurationToWaterStationInSeconds);
  }
};

struct CitySettings : CitySettingsBase {
  city::CityId CityId;
  static void Fields(auto& record, auto&& field) {
    field("CityId", record.CityId);
    BaseFields(record, field);
  }
};

// In the order in which the player sees them. The event city has settings of its own for each theme.
struct CityConfig {
  static constexpr std::string_view File = "CityConfig";
  std::vector<CitySettings> Cities;

  const CitySettings& GetSettings(CityId cityId) const;  // throws std::out_of_range

  static void Fields(auto& record, auto&& field) { field("Cities", record.Cities); }
};

// What a kind of item is called and looks like.
struct AreaItemSettings {
  int ItemType;
  std::string Name;                 // in its terms: "LobbyPhone"
  std::optional<std::string> Icon;  // none: the one called like it

  std::string NameTerm() const { return "ItemName" + Name; }
  std::string DescriptionTerm() const { return "ItemDescription" + Name; }
  const std::string& IconSprite() const { return Icon ? *Icon : Name; }
  static void Fields(auto& record, auto&& field) {
    field("ItemType", record.ItemType);
    field("Name", record.Name);
    field("Icon", record.Icon);
  }
};

struct AreaSettings {
  station::AreaType AreaType;
  std::string Icon;
  std::vector<AreaItemSettings> Items;
  static void Fields(auto& record, auto&& field) {
    field("AreaType", record.AreaType);
    field("Icon", record.Icon);
    field("Items", record.Items);
  }
};

// What an item tells of a stat that it improves: what all items of the station make of it together, or what this one does.
enum class CombineMethod { Global = 0, PerItem = 1 };

struct StatSettings {
  station::StatType StatType;
  std::optional<std::string> Icon;  // none: the city's cash
  CombineMethod ShowAs;
  static void Fields(auto& record, auto&& field) {
    field("StatType", record.StatType);
    field("Icon", record.Icon);
    field("ShowAs", record.ShowAs);
  }
};

// How rooms and what belongs to them are shown on panels. Throws std::out_of_range for what it lacks.
struct AreaInfoPanelConfig {
  static constexpr std::string_view File = "AreaInfoPanelConfig";
  std::vector<AreaSettings> Areas;
  std::vector<StatSettings> Stats;

  const AreaSettings& GetAreaSettings(station::AreaType areaType) const;
  const AreaItemSettings& GetItemSettings(station::AreaType areaType, int itemType) const;
  const StatSettings& GetStatSettings(station::StatType statType) const;

  static void Fields(auto& record, auto&& field) {
    field("Areas", record.Areas);
    field("Stats", record.Stats);
  }
};

// Terms.
std::string GetAreaName(station::AreaType areaType);
std::string GetAreaExpandDescription(station::AreaType areaType);

}  // namespace city
