#include "city/CityView.h"

#include <gmock/gmock.h>

#include "city/CityLife.h"
#include "city/ItemLook.h"
#include "engine/SceneLoading.h"
#include "foundation/Fakes.h"
#include "station/CityData.h"
#include "station/ImportEntityProvider.h"

namespace city {
namespace {

const std::filesystem::path Assets = std::filesystem::path(SOURCE_DIR) / "assets";

// A city as a level shows it, with nothing but its own files.
struct ShownCity {
  explicit ShownCity(const std::string& name) : Data(name, station::ImportEntityProvider({Assets / "data"})) {
    for (const char* folder : {"models", "scenes"}) Models.Load(Assets / folder);
    engine::SceneLoading loading(Models, name, Frames.Owner);
    while (loading.Continue() < 1) continue;
    Scene = &loading.Scene();
    View.emplace(*Scene, Models, Data, World, Frames.Logger, Frames.Owner);
    Life.emplace(*Scene, Models, Frames.Time, Frames.Owner);
  }

  foundation::FakeFrames Frames;
  engine::World World;
  engine::Models Models{Frames.Logger};
  station::CityData Data;
  engine::SceneNode* Scene = nullptr;
  std::optional<CityView> View;
  std::optional<CityLife> Life;
};

class Cities : public testing::TestWithParam<const char*> {};
INSTANTIATE_TEST_SUITE_P(, Cities, testing::Values("IdleCity", "CapitalCity", "DesertCity"), [](const auto& city) { return city.param; });

TEST_P(Cities, HaveAPlaceAndAModelForEverythingInTheirTables) {
  ShownCity city(GetParam());
  city.Frames.Pass(1);
  EXPECT_THAT(city.Frames.Logger.Messages, testing::IsEmpty());

  std::size_t items = 0, furnished = 0;
  for (const int station : city.Data.FireStationData().GetFireStationIds())
    for (const station::AreaType area : city.Data.AreaData().GetAvailableAreas(station))
      items += city.Data.GetItemData(area).GetItemIds(station).size();
  for (const station::AreaType area : city.Data.AreaData().GetAvailableCityScopedAreas())
    items += city.Data.GetItemData(area).GetAllItemIds().size();
  for (const engine::SceneNode* place : city.Scene->FindAll("Item")) furnished += place->Children().back()->Model() != nullptr;
  EXPECT_GE(furnished, 150u);
  EXPECT_EQ(furnished, items);
}

// People sit, stand and queue where the rooms say; they must not meet a wall or somebody else's table.
TEST_P(Cities, KeepTheirThingsApart) {
  ShownCity city(GetParam());
  for (const engine::SceneNode* area : city.Scene->FindAll("Area")) {
    std::vector<std::pair<std::string, engine::Bounds>> things;
    for (const engine::SceneNode* place : area->FindAll("Item")) {
      // The best look is the largest one, and may stand there one day.
      things.emplace_back(place->Name(), place->Children().back()->Collider().value().Transformed(place->Transform()));
      for (std::size_t i = 0; i + 1 < things.size(); ++i) {
        const glm::vec3 apart =
            glm::abs(things[i].second.Centre - things.back().second.Centre) - (things[i].second.Size + things.back().second.Size) / 2.f;
        EXPECT_GT(std::max(apart.x, apart.z), -0.05f) << area->Name() << ": " << things[i].first << " stands in " << place->Name();
      }
    }
  }
}

TEST(ItemLook, ImprovesTwice) {
  const struct {
    int Level, MaxLevel, Look;
  } cases[] = {{0, 30, 1},  {1, 30, 1}, {10, 30, 1}, {11, 30, 2}, {20, 30, 2}, {21, 30, 3},
               {30, 30, 3}, {0, 1, 1},  {1, 1, 1},   {2, 2, 2},   {5, 5, 3}};
  for (const auto& [level, maxLevel, look] : cases) EXPECT_EQ(LookAtLevel(level, maxLevel), look) << level << " of " << maxLevel;
}

}  // namespace
}  // namespace city
