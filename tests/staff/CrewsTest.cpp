// The crews of a station after loading. No call may be lost or served twice.
#include <gmock/gmock.h>

#include <random>

#include "staff/StaffedTown.h"

namespace staff {
namespace {

using Activity = EmergencyStaffActivity;
using testing::ElementsAre;

TEST(Crews, ContinueTheirActivitiesAfterLoading) {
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
      {2, {{Activity::Equip, 1}, {Activity::Garage, 1}, {Activity::Idle, 1}}, "II", 0, "IIII"},  // and no calls for the surplus
      {2, {{Activity{7}, 1}, {Activity::Unequip, 1}}, "UU", 0, "II"},  // an activity of another version of the game
  };
  for (const auto& one : cases) {
    StaffedTown town({one.Staff, one.Crews});
    EXPECT_EQ(town.Activities(), one.Activities);
    EXPECT_EQ(town.Incidents().GetAllIncidents().Count(), one.Calls) << one.Activities;
    for (std::size_t i = 0; i < one.NextHires.size(); ++i) town.Station().EmergencyStaffModelPool().Create(IncidentType::Fire);
    EXPECT_EQ(town.Activities(), one.Activities + one.NextHires);
    for (EmergencyStaffModel* staff : town.Firefighters()) {
      EXPECT_EQ(staff->State().Value(), ToInitialStaffState(staff->CurrentActivity()));
    }
  }
}

TEST(Crews, TheFirstOnesComeWithTheirStation) {
  StaffedTown town;
  station::IFireStationUnlockModel& second = town.Station(2).FireStationUnlockModel();
  second.StartUnlocking();
  second.SetUnlockFinished();
  EXPECT_EQ(town.Activities(2), "");
  second.SetUnlocked();
  EXPECT_EQ(town.Activities(2), "IIII");
}

// The moments at which a savegame could lose a call or have it served twice.
TEST(Crews, AreStoredWithTheirCallFromItsDispatchUntilTheTruckHasParked) {
  StaffedTown town({4, {}});
  town.Dispatch();
  EXPECT_EQ(town.SavedCrewsUnderWay(), 1);
  town.Firefighters()[0]->SetActivity(Activity::Idle);  // ignored: the person's tree doesn't know of the call yet
  EXPECT_EQ(town.SavedCrewsUnderWay(), 1);

  const auto board = [&town] {
    for (int step = 0; step < 3; ++step) {
      for (EmergencyStaffModel* one : town.Firefighters()) town.GoOn(*one);
    }
    EXPECT_EQ(town.Activities(), "GGII");
    EXPECT_EQ(town.Firefighters()[0]->State().Value(), EmergencyStaffState::Deployed);
  };
  board();
  town.Leave();  // after loading, the truck starts again from the garage
  town.Enter();
  EXPECT_EQ(town.Incidents().GetAllIncidents().Count(), 1);
  board();
  town.Park(town.Truck(0));
  EXPECT_EQ(town.Incidents().GetAllIncidents().Count(), 0);
  EXPECT_EQ(town.SavedCrewsUnderWay(), 0);
  EXPECT_EQ(town.Activities(), "UUII");

  town.Leave();  // leaving the city dismisses no staff
  EXPECT_EQ(town.Saved().Staff.at(AreaType::Garage).StaffAmount, 4);
  EXPECT_EQ(town.Saved().Staff.at(AreaType::Garage).CrewCountByActivity.at(Activity::Unequip), 1);
}

TEST(Crews, AreStoredRightAfterManyDaysOfHiringAndFiring) {
  StaffedTown town({4, {{Activity::Cooldown, 2}}});
  town.CityCash().Cash().Set(1e9);
  IStaffHiringModel& hiring = town.Station().StaffHiringModelPool().GetModel(AreaType::Garage);
  std::mt19937 random(7);
  int served = 0;
  for (int step = 0; step < 20000; ++step) {
    const std::vector<EmergencyStaffModel*> staff = town.Firefighters();
    switch (const unsigned choice = random() % 40) {
      case 0:
        if (hiring.CanHire().Value()) hiring.Hire();
        break;
      case 1:
        if (hiring.CanFire().Value()) hiring.Fire();
        break;
      case 2:
      case 3:
        town.Park(town.Truck(choice - 2));
        break;
      case 4:
        served += town.Dispatch();
        break;
      default:
        town.GoOn(*staff[random() % staff.size()]);
    }
    int crews = 0;
    for (const auto& [activity, count] : town.Saved().Staff.at(AreaType::Garage).CrewCountByActivity) crews += count;
    ASSERT_EQ(crews * 2, town.Firefighters().size()) << step;
    ASSERT_EQ(town.SavedCrewsUnderWay(), town.Incidents().GetAllIncidents().Count()) << step;
    town.Frames.Next();
  }
  EXPECT_GT(served, 100);
}

TEST(Crews, IdlePeopleAreCounted) {
  StaffedTown town({4, {}});
  const auto& idling = town.Get<IIdlingStaffProvider>().GetIdlingStaffCount(1);
  EXPECT_EQ(idling.Value(), 4);
  town.Dispatch();
  EXPECT_EQ(idling.Value(), 2);
  town.Station().EmergencyStaffModelPool().Create(IncidentType::Fire);
  EXPECT_EQ(idling.Value(), 3);
}

TEST(Crews, PeopleWhoLeaveFreeTheirPlaces) {
  StaffedTown town({2, {}});
  town.Item(AreaType::Equipment, 1).LevelModel().LevelUp();
  const auto& free = town.Station().InteractionPointPool().GetInteractableCount(AreaType::Equipment);
  QueueModel& queue = town.Station().QueueModelPool().GetQueueModel(station::FireStationQueueIdentifier::Garage);
  town.Dispatch();
  const auto keepBusy = [&](EmergencyStaffModel& one) {
    one.Occupy(*town.Station().InteractionPointPool().GetFirstInteractablePoint(AreaType::Equipment));
    one.SetQueueTicket(queue.GetQueueTicket());
    one.CurrentQueueTicket()->SetOccupied();
    one.SetActivity(Activity::Garage);
    town.GoOn(one);
    one.SetDestination(NavigationDestination{glm::vec3(1)});
  };
  EmergencyStaffModel& stuck = *town.Firefighters()[0];
  const auto& crew = town.Truck(0).AssignedCrew();
  for (const bool isDismissed : {false, true}) {
    keepBusy(stuck);
    EXPECT_THAT(crew, ElementsAre(&stuck));
    EXPECT_EQ(free.Value(), 1);
    EXPECT_EQ(queue.QueueLength().Value(), 1);
    if (isDismissed)
      town.Station().EmergencyStaffModelPool().Remove({&stuck});
    else
      stuck.ReleaseAll();
    EXPECT_TRUE(crew.empty());
    EXPECT_EQ(free.Value(), 2);
    EXPECT_EQ(queue.QueueLength().Value(), 0);
    EXPECT_FALSE(stuck.CurrentDestination().Value());
  }
  EXPECT_EQ(town.Activities(), "E");
}

}  // namespace
}  // namespace staff
