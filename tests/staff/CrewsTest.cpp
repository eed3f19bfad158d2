// The people of a station: where they are after loading, and that no call gets lost between them and the savegame.
#include <gmock/gmock.h>

#include <random>

#include "staff/StaffedStation.h"
#include "staff/crews/IdlingStaffProvider.h"

namespace staff {
namespace {

using Activity = EmergencyStaffActivity;
using State = EmergencyStaffState;
using station::AreaUnlockState;
using testing::ElementsAre;

std::string Activities(StaffedStation& station) {
  std::string text;
  for (const EmergencyStaffModel* one : station.Firefighters()) text += "IEGUC"[static_cast<int>(one->CurrentActivity())];
  return text;
}

TEST(Crews, GoOnWhereTheyWere) {
  const struct {
    int Staff;
    foundation::Dictionary<Activity, int> Crews;
    std::string Activities;
    int Calls;
    std::string NextHires;
  } cases[] = {
      {0, {}, "", 0, "II"},
      {4, {{Activity::Idle, 1}, {Activity::Equip, 1}}, "EEII", 1, "II"},
      {5, {{Activity::Garage, 1}, {Activity::Cooldown, 1}, {Activity::Unequip, 0}}, "CCGGI", 1, "II"},
      {2, {{Activity::Cooldown, 1}, {Activity::Idle, 1}}, "II", 0, "CC"},                        // more crews than people
      {2, {{Activity::Equip, 1}, {Activity::Garage, 1}, {Activity::Idle, 1}}, "II", 0, "IIII"},  // and no calls for them
  };
  for (const auto& one : cases) {
    StaffedTown town({one.Staff, one.Crews});
    town.Station->Start();
    EXPECT_EQ(Activities(*town.Station), one.Activities);
    EXPECT_EQ(town.Station->GetAllIncidents().Count(), one.Calls) << one.Activities;
    for (std::size_t i = 0; i < one.NextHires.size(); ++i) town.Station->EmergencyStaffModelPool().Create(IncidentType::Fire);
    EXPECT_EQ(Activities(*town.Station), one.Activities + one.NextHires);
    for (EmergencyStaffModel* staff : town.Station->Firefighters()) {
      EXPECT_EQ(staff->State().Value(), ToInitialStaffState(staff->CurrentActivity()));
    }
  }
}

TEST(Crews, TheFirstOnesComeWhenTheGarageOpens) {
  StaffedTown town;
  auto& isOpen = town.Station->Area(AreaType::Garage).State;
  isOpen.Set(AreaUnlockState::Locked);
  isOpen.Subscribe(town.Frames.Owner, [&](AreaUnlockState state) {  // as the area does
    if (state == AreaUnlockState::Unlocked) town.Station->Staff().at(AreaType::Garage)->StaffAmount().Set(4);
  });
  town.Station->Start();
  EXPECT_EQ(Activities(*town.Station), "");
  isOpen.Set(AreaUnlockState::Unlocked);
  EXPECT_EQ(Activities(*town.Station), "IIII");
}

// The frames in which a savegame would lose a call or have it served twice.
TEST(Crews, AreStoredWithTheirCallFromItsDispatchUntilTheTruckHasParked) {
  StaffedTown town({4, {}});
  StaffedStation& station = *town.Station;
  station.Start();
  station.Dispatch();
  EXPECT_EQ(station.CrewsUnderWay(), 1);
  station.Firefighters()[0]->SetActivity(Activity::Idle);  // his tree hasn't heard yet
  EXPECT_EQ(station.CrewsUnderWay(), 1);

  for (int step = 0; step < 3; ++step) {
    for (int i = 0; i < 2; ++i) station.GoOn(*station.Firefighters()[static_cast<std::size_t>(i)]);
  }
  EXPECT_EQ(Activities(station), "GGII");
  EXPECT_EQ(station.Firefighters()[0]->State().Value(), State::Deployed);
  {
    StaffedTown loaded(town.Saved.at(AreaType::Garage));  // a truck that was out starts again from the garage
    loaded.Station->Start();
    EXPECT_EQ(Activities(*loaded.Station), "GGII");
    EXPECT_EQ(loaded.Station->GetAllIncidents().Count(), 1);
  }
  station.Park(*station.GetVehicles(IncidentType::Fire)[0]);
  EXPECT_EQ(station.GetAllIncidents().Count(), 0);
  EXPECT_EQ(station.CrewsUnderWay(), 0);
  EXPECT_EQ(Activities(station), "UUII");

  town.City.Level.Dispose();  // leaving the city dismisses nobody
  EXPECT_EQ(town.Saved.at(AreaType::Garage).StaffAmount, 4);
  EXPECT_EQ(town.Saved.at(AreaType::Garage).CrewCountByActivity.at(Activity::Unequip), 1);
}

TEST(Crews, AreStoredRightAfterManyDaysOfHiringAndFiring) {
  StaffedTown town({4, {{Activity::Cooldown, 2}}});
  StaffedStation& station = *town.Station;
  station.Start();
  town.City.CityCash().Cash().Set(1e9);
  IStaffHiringModel& hiring = station.StaffHiringModelPool().GetModel(AreaType::Garage);
  std::mt19937 random(7);
  int served = 0;
  for (int step = 0; step < 20000; ++step) {
    const std::vector<EmergencyStaffModel*> staff = station.Firefighters();
    switch (const unsigned choice = random() % 40) {
      case 0:
        if (hiring.CanHire().Value()) hiring.Hire();
        break;
      case 1:
        if (hiring.CanFire().Value()) hiring.Fire();
        break;
      case 2:
      case 3:
        station.Park(*station.GetVehicles(IncidentType::Fire)[choice - 2]);
        break;
      case 4:
        served += station.Dispatch();
        break;
      default:
        station.GoOn(*staff[random() % staff.size()]);
    }
    int crews = 0;
    for (const auto& [activity, count] : town.Saved.at(AreaType::Garage).CrewCountByActivity) crews += count;
    ASSERT_EQ(crews * 2, station.Firefighters().size()) << step;
    ASSERT_EQ(station.CrewsUnderWay(), station.GetAllIncidents().Count()) << step;
    town.Frames.Next();
  }
  EXPECT_GT(served, 100);
}

struct CityOfOne final : city::ICityModel {
  explicit CityOfOne(station::IFireStationModel& station) : All{&station} {}
  const std::vector<station::IFireStationModel*>& FireStations() override { return All; }
  station::IFireStationModel& GetFireStation(int) override { return *All[0]; }
  const foundation::ReactiveProperty<int>& HighestUnlockedFireStationId() override { return station::Nobody(); }
  const std::vector<station::IFireStationModel*> All;
};

TEST(Crews, WhoHasNothingToDoIsCounted) {
  StaffedTown town({4, {}});
  town.Station->Start();
  CityOfOne city(*town.Station);
  foundation::Disposer owner;
  IdlingStaffProvider provider(city, owner);
  const auto& idling = provider.GetIdlingStaffCount(1);
  EXPECT_EQ(idling.Value(), 4);
  town.Station->Dispatch();
  EXPECT_EQ(idling.Value(), 2);
  town.Station->EmergencyStaffModelPool().Create(IncidentType::Fire);
  EXPECT_EQ(idling.Value(), 3);
  EXPECT_EQ(&provider.GetIdlingStaffCount(1), &idling);
}

TEST(Crews, WhoLeavesGivesBackWhatOthersWaitFor) {
  StaffedTown town({2, {}});
  StaffedStation& station = *town.Station;
  station.Start();
  station.Item(AreaType::Equipment, 1).LevelModel().LevelUp();
  const auto& free = station.InteractionPointPool().GetInteractableCount(AreaType::Equipment);
  QueueModel& queue = station.QueueModelPool().GetQueueModel(station::FireStationQueueIdentifier::Garage);
  station.Dispatch();
  const auto keepBusy = [&](EmergencyStaffModel& one) {
    one.Occupy(*station.InteractionPointPool().GetFirstInteractablePoint(AreaType::Equipment));
    one.SetQueueTicket(queue.GetQueueTicket());
    one.CurrentQueueTicket()->SetOccupied();
    one.SetActivity(Activity::Garage);
    station.GoOn(one);
    one.SetDestination(glm::vec3(1));
  };
  EmergencyStaffModel& stuck = *station.Firefighters()[0];
  const auto& crew = station.GetVehicles(IncidentType::Fire)[0]->AssignedCrew();
  for (const bool isDismissed : {false, true}) {
    keepBusy(stuck);
    EXPECT_THAT(crew, ElementsAre(&stuck));
    EXPECT_EQ(free.Value(), 1);
    EXPECT_EQ(queue.QueueLength().Value(), 1);
    if (isDismissed)
      station.EmergencyStaffModelPool().Remove({&stuck});
    else
      stuck.LetGo();
    EXPECT_TRUE(crew.empty());
    EXPECT_EQ(free.Value(), 2);
    EXPECT_EQ(queue.QueueLength().Value(), 0);
    EXPECT_EQ(stuck.CurrentDestination().Value(), NavigationDestination{});
  }
  EXPECT_EQ(Activities(station), "E");
}

}  // namespace
}  // namespace staff
