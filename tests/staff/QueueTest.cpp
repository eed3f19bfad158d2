// Queues, and the places that people wait for.
#include <gmock/gmock.h>

#include "engine/world/SceneNode.h"
#include "staff/StaffedTown.h"
#include "staff/queues/QueueViewPool.h"
#include "station/SceneInterfaces.h"

namespace staff {
namespace {

using station::FireStationQueueIdentifier;
using testing::ElementsAre;
using Ticket = std::shared_ptr<QueueTicket>;

std::vector<int> Places(const std::vector<Ticket>& tickets) {
  std::vector<int> places;
  for (const Ticket& ticket : tickets) places.push_back(ticket->State() == QueueTicketState::Consumed ? -1 : ticket->QueueIndex().Value());
  return places;
}

TEST(Queue, TheFirstPersonToArriveStandsInFrontAndGoesFirst) {
  QueueModel queue(FireStationQueueIdentifier::Kitchen);
  std::vector<Ticket> people;
  for (int i = 0; i < 5; ++i) people.push_back(queue.GetQueueTicket());
  for (const int arrives : {3, 0, 4}) people[static_cast<std::size_t>(arrives)]->SetOccupied();
  EXPECT_THAT(Places(people), ElementsAre(1, 3, 4, 0, 2));

  queue.TryDequeue(5);  // skips people who are still on their way
  EXPECT_THAT(Places(people), ElementsAre(-1, 0, 1, -1, -1));
}

TEST(Queue, TheNextPersonMovesUpWhenAnotherLeavesTheLine) {
  QueueModel queue(FireStationQueueIdentifier::Kitchen);
  std::vector<Ticket> people;
  for (int i = 0; i < 4; ++i) people.push_back(queue.GetQueueTicket());
  people[0]->SetOccupied();
  people[1]->SetOccupied();
  foundation::Disposer owner;
  bool isCalled = false;
  people[0]->OnDequeue().Subscribe(owner, [&] { isCalled = true; });
  people[3]->QueueIndex().Subscribe(owner, [&](int place) {
    if (place == 2) people[2]->Withdraw();  // leaves the queue while another person moves up
  });
  people[0]->Withdraw();
  EXPECT_THAT(Places(people), ElementsAre(-1, 0, -1, 1));
  EXPECT_EQ(queue.QueueLength().Value(), 1);
  EXPECT_FALSE(isCalled);
}

TEST(Queue, FreeLockersGoToThoseWhoComeForTheirGear) {
  StaffedTown town;
  IInteractionPointPool& points = town.Station().InteractionPointPool();
  std::string notes;
  std::vector<InteractionPointModel*> used;
  const auto wait = [&](FireStationQueueIdentifier queue, char name) {
    const Ticket ticket = town.Station().QueueModelPool().GetQueueModel(queue).GetQueueTicket();
    ticket->SetOccupied();
    ticket->OnDequeue().Subscribe(town.Frames.Owner, [&, name] {
      notes += name;
      used.push_back(points.GetFirstInteractablePoint(AreaType::Equipment));
      used.back()->Occupy();
    });
    return ticket;
  };
  const Ticket people[] = {
      wait(FireStationQueueIdentifier::EquipmentRoomCooldown, 'a'), wait(FireStationQueueIdentifier::EquipmentRoomEquip, 'b'),
      wait(FireStationQueueIdentifier::EquipmentRoomEquip, 'c'), wait(FireStationQueueIdentifier::EquipmentRoomEquip, 'd')};
  town.Frames.Next();
  EXPECT_EQ(notes, "") << "there is no locker yet";
  town.Item(AreaType::Equipment, 1).LevelModel().LevelUp();
  town.Frames.Next();
  town.Frames.Next();
  EXPECT_EQ(notes, "cb");
  EXPECT_EQ(used[0]->InteractDurationSeconds(), 4);
  used[0]->Release();
  used[1]->Release();
  town.Frames.Next();
  EXPECT_EQ(notes, "cbda");
}

struct StationInScene final : station::IFireStationView, station::IFireStationViewPool {
  int FireStationId() const override { return 7; }
  engine::SceneNode& Node() override { return Building; }
  glm::vec3 SpawnPoint() const override { return {}; }
  glm::vec3 FocusPoint() const override { return {}; }
  const foundation::ReactiveProperty<bool>& IsInCameraProximity() const override { return station::Nobody(); }
  station::IAreaView& GetAreaView(AreaType) override { return station::Nobody(); }
  const std::vector<IFireStationView*>& FireStationViews() override { return All; }
  IFireStationView& GetFireStationViewById(int) override { return *this; }

  engine::SceneNode Building;
  const std::vector<IFireStationView*> All{this};
};

TEST(Queue, EachPersonFacesTheOneInFront) {
  foundation::Disposer owner;
  StationInScene scene;
  scene.Building.SetPosition({100, 0, 0});
  engine::SceneNode& line = MakeNode(owner, &scene.Building);
  engine::Properties properties;
  properties.Set("Queue", "2", "");
  properties.Set("Interval", "1", "");
  line.SetTag("Queue");
  line.SetProperties(&properties);
  for (const glm::vec3 corner : {glm::vec3(0), glm::vec3(0, 0, 2.5f), glm::vec3(2, 0, 2.5f)}) MakeNode(owner, &line).SetPosition(corner);

  const QueueViewPool views(scene);
  const CharacterQueueView& view = views.GetQueueView(7, FireStationQueueIdentifier::Kitchen);
  const struct {
    int Place;
    glm::vec3 Position, Front;
  } cases[] = {{0, {100, 0, 0}, {0, 0, -1}},
               {2, {100, 0, 2}, {0, 0, -1}},
               {4, {101.5, 0, 2.5}, {-1, 0, 0}},
               {5, {102, 0, 2.5}, {-1, 0, 0}},
               {9, {102, 0, 2.5}, {-1, 0, 0}}};
  for (const auto& one : cases) {
    EXPECT_LT(glm::distance(view.GetPositionInQueue(one.Place), one.Position), 1e-4f) << one.Place;
    EXPECT_LT(glm::distance(view.GetQueueRotation(one.Place) * glm::vec3(0, 0, 1), one.Front), 1e-3f) << one.Place;
  }
  EXPECT_THROW(views.GetQueueView(7, FireStationQueueIdentifier::MedicalGarage), std::out_of_range);
}

}  // namespace
}  // namespace staff
