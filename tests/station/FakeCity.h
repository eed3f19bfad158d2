// A city in play: real tables, money, items and stats, with stand-ins for the areas, the complexes and the panel.
#pragma once

#include <algorithm>
#include <deque>
#include <list>

#include "../foundation/Fakes.h"
#include "analytics/Interfaces.h"
#include "city/Interfaces.h"
#include "economy/CurrencyInstaller.h"
#include "economy/Interfaces.h"
#include "foundation/Context.h"
#include "foundation/ReactiveCollection.h"
#include "foundation/Stat.h"
#include "staff/Interfaces.h"
#include "staff/StaffInstaller.h"
#include "station/Interfaces.h"
#include "station/LevelModel.h"
#include "station/StationInterfaces.h"
#include "station/StatsInstaller.h"
#include "station/UpgradeableItemPool.h"

namespace station {

template <class Interface>
struct FakeUnlockable : Interface {
  foundation::ReactiveProperty<AreaUnlockState> State{AreaUnlockState::Unlocked};
  const foundation::ReactiveProperty<double> Nothing{0};
  const foundation::ReactiveProperty<bool> No{false};

  const foundation::ReactiveProperty<AreaUnlockState>& UnlockState() const override { return State; }
  const foundation::ReactiveProperty<double>& HardCurrencySkipCost() const override { return Nothing; }
  const foundation::ReactiveProperty<double>& SecondsLeft() const override { return Nothing; }
  std::int64_t SpeedUpTimeInSeconds() const override { return 0; }
  const foundation::ReactiveProperty<double>& UnlockCost() const override { return Nothing; }
  const foundation::ReactiveProperty<bool>& CanUnlock() const override { return No; }
  const foundation::ReactiveProperty<double>& UnlockTimeInSeconds() const override { return Nothing; }
  void StartUnlocking() override {}
  void SetUnlocked() override {}
  void SpeedUpUnlocking() override {}
  void SetUnlockFinished() override {}
  std::shared_ptr<const analytics::EconomyTransactionPayload> GetEconomyTransactionPayload() const override { return nullptr; }
};

struct FakeArea final : FakeUnlockable<IAreaModel> {
  explicit FakeArea(const station::AreaId& id) : Id(id) {}
  const station::AreaId& AreaId() const override { return Id; }
  int MaxLevel() const override { return 3; }
  const foundation::ReactiveProperty<int>& Level() const override { return CurrentLevel; }
  const foundation::ReactiveProperty<AreaUpgradeState>& UpgradeState() const override { return Upgrading; }
  const foundation::ReactiveProperty<bool>& IsMaxLevel() const override { return No; }
  void SetLevel(int level) override { CurrentLevel.Set(level); }

  const station::AreaId Id;
  foundation::ReactiveProperty<int> CurrentLevel{1};
  foundation::ReactiveProperty<AreaUpgradeState> Upgrading;
};

struct FakeAreaPersistence final : IAreaPersistence {
  FakeAreaPersistence(const std::vector<int>& itemIds, foundation::IDisposer& disposer) {
    for (const int id : itemIds) items_.push_back(&stored_.emplace_back(Savegame.emplace_back(UpgradeableItemSavegame{id, 0}), disposer));
  }
  const std::vector<IUpgradeableItemPersistence*>& Items() override { return items_; }
  IUpgradeableItemPersistence* GetItem(int itemId) override {
    const auto found = std::ranges::find(items_, itemId, &IUpgradeableItemPersistence::ItemId);
    return found == items_.end() ? nullptr : *found;
  }
  foundation::ReactiveProperty<AreaUpgradeState>& UpgradeState() override { return upgrading_; }
  foundation::ReactiveProperty<int>& Level() override { return level_; }
  foundation::ReactiveProperty<foundation::DateTime>& ConstructionStarted() override { return started_; }
  foundation::ReactiveProperty<AreaUnlockState>& UnlockState() override { return unlocked_; }

  std::list<UpgradeableItemSavegame> Savegame;

 private:
  std::deque<UpgradeableItemPersistence> stored_;
  std::vector<IUpgradeableItemPersistence*> items_;
  foundation::ReactiveProperty<int> level_{1};
  foundation::ReactiveProperty<AreaUpgradeState> upgrading_;
  foundation::ReactiveProperty<AreaUnlockState> unlocked_;
  foundation::ReactiveProperty<foundation::DateTime> started_;
};

struct FakeStationUnlock final : FakeUnlockable<IFireStationUnlockModel> {
  int FireStationId() const override { return 0; }
};

struct FakeComplex final : FakeUnlockable<IAreaComplexModel> {
  AreaComplexType Complex() const override { return AreaComplexType::AmbulanceComplex; }
  int FireStationId() const override { return 0; }
};

struct Nobody {
  template <class T>
  operator T&() const {  // NOLINT(google-explicit-constructor)
    throw std::logic_error("This city has no such thing");
  }
};

struct FakeStation : IFireStationModel, IFireStationPersistence, IAreaModelPool, IAreaComplexModelPool {
  FakeStation(int id, ICityData& data, foundation::IDisposer& disposer) : Id(id), AreaTypesOfTable(data.AreaData().GetAvailableAreas(id)) {
    for (const AreaType type : AreaTypesOfTable) {
      AreaModels.push_back(&Models.emplace_back(AreaId{id, type}));
      StoredAreas[type] = &Persistences.emplace_back(data.GetItemData(type).GetItemIds(id), disposer);
    }
  }

  int FireStationId() const override { return Id; }
  IAreaModelPool& AreaModelPool() override { return *this; }
  IAreaComplexModelPool& AreaComplexModelPool() override { return *this; }
  IUpgradeableItemPool& UpgradeableItemPool() override { return *Items; }
  IFireStationUnlockModel& FireStationUnlockModel() override { return Unlock; }
  staff::IInteractionPointPool& InteractionPointPool() override { return *Points; }
  // Items don't ask for these.
  staff::IQueueModelPool& QueueModelPool() override { return Nobody(); }
  economy::IFireStationCashFlowProvider& CashFlowProvider() override { return Nobody(); }
  staff::ICrewActivityTrackerModelPool& CrewActivityTrackerModelPool() override { return Nobody(); }
  IIncidentModelPool& IncidentModelPool() override { return Nobody(); }
  staff::IEmergencyStaffModelPool& EmergencyStaffModelPool() override { return Nobody(); }
  IEmergencyVehicleModelPool& EmergencyVehicleModelPool() override { return Nobody(); }
  IPhoneModelPool& PhoneModelPool() override { return Nobody(); }
  staff::IPhoneOperatorStaffModelPool& PhoneOperatorStaffModelPool() override { return Nobody(); }
  staff::IStaffHiringModelPool& StaffHiringModelPool() override { return Nobody(); }
  IIncidentDispatchModelPool& IncidentDispatchModelPool() override { return Nobody(); }
  city::IFireStationAreaProgressProvider& AreaProgressProvider() override { return Nobody(); }

  city::CityId CityId() const override { return city::CityId::IdleCity; }
  const foundation::Dictionary<AreaType, IAreaPersistence*>& Areas() override { return StoredAreas; }
  const foundation::Dictionary<AreaComplexType, IAreaComplexPersistence*>& AreaComplexes() override { return Nobody(); }
  const foundation::Dictionary<AreaType, staff::IStaffPersistence*>& Staff() override { return Nobody(); }
  foundation::ReactiveProperty<AreaUnlockState>& UnlockState() override { return Unlock.State; }
  foundation::ReactiveProperty<foundation::DateTime>& UnlockStarted() override { return Nobody(); }
  IncidentsPoolSavegame& IncidentsPool() override { return Nobody(); }

  const std::vector<AreaType>& AreaTypes() override { return AreaTypesOfTable; }
  IAreaModel& GetArea(AreaType areaType) override { return Area(areaType); }
  const std::vector<IAreaModel*>& GetAreas() override { return AreaModels; }
  IAreaComplexModel* GetComplexByArea(AreaType area) override { return area == AreaType::MedicalGarage ? &Ambulances : nullptr; }
  IAreaComplexModel& GetComplex(AreaComplexType) override { return Ambulances; }
  const std::vector<IAreaComplexModel*>& AllComplexes() override { return Complexes; }

  FakeArea& Area(AreaType type) {
    return *std::ranges::find_if(Models, [type](const FakeArea& area) { return area.Id.AreaType == type; });
  }
  IUpgradeableItem& Item(AreaType area, int id) {
    return **std::ranges::find(Items->GetUpgradeableItems(area), id, &IUpgradeableItem::ItemId);
  }

  const int Id;
  const std::vector<AreaType> AreaTypesOfTable;
  std::deque<FakeArea> Models;
  std::vector<IAreaModel*> AreaModels;
  std::deque<FakeAreaPersistence> Persistences;
  foundation::Dictionary<AreaType, IAreaPersistence*> StoredAreas;
  FakeStationUnlock Unlock;
  FakeComplex Ambulances;
  const std::vector<IAreaComplexModel*> Complexes{&Ambulances};
  staff::IInteractionPointPool* Points = nullptr;
  IUpgradeableItemPool* Items = nullptr;
};

class FakeCity final : public foundation::Implements<city::ICityPersistence, city::ICityPersistencePool, city::IProgressPersistence,
                                                     city::IAreaInfoPanelModel, analytics::IAnalyticsLogger> {
 public:
  explicit FakeCity(ICityData& data) {
    for (const int id : data.FireStationData().GetFireStationIds()) {
      StoredStations[id] = &Stations.emplace_back(id, data, Level.Owner());
    }
    Level.BindInstance<foundation::ILogger>(Logger);
    Level.BindInstance(Cash);
    Level.BindInstance(Gems);
    Level.BindInstance(*this);
    economy::CurrencyInstaller::Install(Level);
    Level.BindInstance(data);
    Level.BindInstance(data.BaseStatsData());
    StatsInstaller::Install(Level);
    Level.BindInstance(Level.Get<economy::ICashPersistencePool>().GetPersistence(Current.Value()));
  }
  ~FakeCity() {
    Level.Dispose();
    foundation::FreeEnded();
  }

  // Once the test has set up its stand-ins.
  void Start() {
    staff::StaffInstaller::Install(Level);
    Level.Start();
    for (FakeStation& station : Stations) {
      station.Points = &Level.Get<const staff::InteractionPointPoolFactory>().Create(station.Id);
      station.Items = &Level.Get<const UpgradeableItemPoolFactory>().Create(station, station);
    }
  }
  foundation::Stat& Stat(int station, StatType stat) {
    return Level.Get<IFireStationStatsModelPool>().GetStatsModel(station).GetStat(stat);
  }
  economy::ICashPersistence& CityCash() { return Level.Get<economy::ICashPersistence>(); }

  city::CityId CityId() const override { return Current.Value(); }
  const foundation::Dictionary<int, IFireStationPersistence*>& FireStations() override { return StoredStations; }
  city::CitySavegame& Savegame() override { return Nobody(); }
  const foundation::ReactiveCollection<city::CityId>& UnlockedCities() override { return Unlocked; }
  city::ICityPersistence& GetCityPersistence(city::CityId) override { return *this; }
  void CreateSavegame(city::CityId) override {}
  void OpenPanelForArea(const station::AreaId&, city::AreaInfoPanelTabType) override {}
  foundation::ReactiveProperty<city::CityId>& CurrentCityId() override { return Current; }
  const foundation::ReactiveProperty<station::AreaId>& AreaId() const override { return PanelArea; }
  foundation::ReactiveProperty<std::optional<int>>& SelectedItemId() override { return PanelItem; }
  foundation::ReactiveProperty<std::optional<city::AreaInfoPanelTabType>>& CurrentTab() override { return PanelTab; }
  void LogEconomyTransactionEvent(const std::shared_ptr<const analytics::EconomyTransactionPayload>&) override { ++Transactions; }

  foundation::FakeLogger Logger;
  economy::CashSavegame Cash;
  economy::GemsSavegame Gems;
  foundation::Context Level;
  std::deque<FakeStation> Stations;
  foundation::Dictionary<int, IFireStationPersistence*> StoredStations;
  foundation::ReactiveCollection<city::CityId> Unlocked;
  foundation::ReactiveProperty<city::CityId> Current{city::CityId::IdleCity};
  foundation::ReactiveProperty<station::AreaId> PanelArea;
  foundation::ReactiveProperty<std::optional<int>> PanelItem;
  foundation::ReactiveProperty<std::optional<city::AreaInfoPanelTabType>> PanelTab;
  int Transactions = 0;
};

}  // namespace station
