#include "engine/world/SceneNode.h"

#include <gmock/gmock.h>

#include "engine/world/BoundsCalculator.h"
#include "engine/world/World.h"

namespace engine {

using testing::ElementsAre;

struct SceneNodes : testing::Test {
  ~SceneNodes() override {
    owner.Dispose();
    foundation::FreeEnded();
  }
  World world;
  foundation::Disposer owner;
};

void ExpectNear(glm::vec3 actual, glm::vec3 expected) {
  for (int i = 0; i < 3; ++i) EXPECT_NEAR(actual[i], expected[i], 1e-4f) << "axis " << i;
}

TEST_F(SceneNodes, PlacesChildrenInTheWorld) {
  SceneNode& station = MakeNode(owner, &world.Root(), "Station");
  SceneNode& door = MakeNode(owner, &station, "Door");
  station.SetPosition({10, 0, 0});
  station.SetAngles({0, 90, 0});
  station.SetScale(2);
  door.SetPosition({0, 0, 1});
  ExpectNear(door.WorldPosition(), {12, 0, 0});
  ExpectNear(door.Front(), {1, 0, 0});
  station.SetPosition({20, 0, 0});
  ExpectNear(door.WorldPosition(), {22, 0, 0});

  door.SetParent(&world.Root(), true);
  ExpectNear(door.WorldPosition(), {22, 0, 0});
  door.SetParent(&station);
  door.SetWorldPosition({20, 0, 4});
  ExpectNear(door.Position(), {-2, 0, 0});
  door.LookAt({20, 0, 10});
  ExpectNear(door.Front(), {0, 0, 1});
  EXPECT_THROW(station.SetParent(&door), std::logic_error);
}

TEST_F(SceneNodes, FindsByNamePathAndTag) {
  SceneNode& station = MakeNode(owner, nullptr, "Station");
  SceneNode& kitchen = MakeNode(owner, &station, "Kitchen");
  SceneNode& kitchenTable = MakeNode(owner, &kitchen, "Table");
  SceneNode& lobby = MakeNode(owner, &station, "Lobby");
  SceneNode& lobbyTable = MakeNode(owner, &lobby, "Table");
  lobbyTable.SetTag("Item");
  EXPECT_EQ(station.Find("Table"), &kitchenTable);
  EXPECT_EQ(station.Find("Lobby/Table"), &lobbyTable);
  EXPECT_EQ(station.Find("Lobby/Chair"), nullptr);
  EXPECT_THAT(station.FindAll("Item"), ElementsAre(&lobbyTable));
  EXPECT_THAT(station.FindAll(), ElementsAre(&kitchen, &kitchenTable, &lobby, &lobbyTable));
}

TEST_F(SceneNodes, AnEndedNodeLeavesTheWorldAndReleasesNodesOfOtherOwners) {
  foundation::Disposer pool;
  SceneNode& truck = MakeNode(owner, &world.Root());
  SceneNode& wheel = MakeNode(truck, &truck);  // owned by the truck
  SceneNode& bubble = MakeNode(pool, &truck);
  bubble.SetCollider(Bounds{{0, 0, 0}, {1, 1, 1}});
  truck.SetCollider(Bounds{{0, 0, 0}, {2, 2, 2}});
  const Ray down{{0, 9, 0}, {0, -1, 0}};
  EXPECT_EQ(world.HitsOf(down).size(), 2u);

  truck.Dispose();
  EXPECT_TRUE(wheel.IsDisposed());
  EXPECT_FALSE(bubble.IsDisposed());
  EXPECT_EQ(bubble.Parent(), nullptr);
  EXPECT_THAT(world.HitsOf(down), testing::IsEmpty());
  truck.SetParent(&world.Root());
  EXPECT_FALSE(truck.IsShown()) << "an ended node can't be shown again";
  bubble.SetParent(&truck);
  EXPECT_EQ(bubble.Parent(), nullptr);
  bubble.SetParent(&world.Root());
  EXPECT_TRUE(bubble.IsShown());
  pool.Dispose();
}

TEST_F(SceneNodes, BoundsAreThoseOfTheNodeOrElseOfItsChildren) {
  const Material paint;
  Model crate;
  crate.Add(Shape::Box, glm::mat4(1), 0, paint);  // 2 units wide
  SceneNode& street = MakeNode(owner, &world.Root());
  EXPECT_TRUE(BoundsCalculator::GetHierarchyBounds(street).IsEmpty());
  SceneNode& first = MakeNode(owner, &street);
  SceneNode& second = MakeNode(owner, &street);
  first.SetModel(&crate);
  second.SetCollider(Bounds{{0, 0, 0}, {2, 2, 4}});
  second.SetPosition({10, 0, 0});
  second.SetAngles({0, 90, 0});
  second.SetScale(3);  // the bounds of colliders ignore the scale
  const Bounds both = BoundsCalculator::GetHierarchyBounds(street);
  ExpectNear(both.Min(), {-1, -1, -1});
  ExpectNear(both.Max(), {12, 1, 1});
  first.SetActive(false);
  EXPECT_TRUE(BoundsCalculator::GetSceneObjectBounds(first).IsEmpty());
}

}  // namespace engine
