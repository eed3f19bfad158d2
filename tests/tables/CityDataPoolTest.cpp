#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "ProjectFolder.h"
#include "engine/base/ConfigFile.h"
#include "events/Interfaces.h"
#include "foundation/Context.h"
#include "foundation/ReactiveProperty.h"
#include "tables/CityDataInstaller.h"
#include "tables/CityDataPool.h"

namespace tables {
namespace {

using events::EventTheme;

struct EventCities final : foundation::Implements<events::IEventCityPersistencePool>,
                           events::IEventCityPersistence,
                           events::IEventCityMetaPersistence {
  foundation::ReactiveProperty<std::string>& CurrentEventCityId() override { return Current; }
  events::IEventCityPersistence* GetEventCityById(const std::string& eventId) override { return eventId == "winter" ? this : nullptr; }
  events::IEventCityPersistence* GetCurrentEventCity() override { return GetEventCityById(Current.Value()); }
  IEventCityMetaPersistence& MetaPersistence() override { return *this; }
  const foundation::ReactiveProperty<bool>& HasStartedEvent() const override { return HasJoined; }
  EventTheme Theme() const override { return EventTheme::ArcticCity; }
  foundation::DateTime EndAtUtc() const override { return foundation::MaxDateTime; }

  foundation::ReactiveProperty<std::string> Current;
  foundation::ReactiveProperty<bool> HasJoined;
};

TEST(CityDataPool, EveryLevelGetsTheTablesOfItsCity) {
  auto cities = engine::LoadConfig<city::CityConfig>(ProjectFolder("/assets/config"));
  auto eventCities = engine::LoadConfig<events::EventCityConfig>(ProjectFolder("/assets/config"));
  foundation::Context project;
  project.BindInstance(cities);
  project.BindInstance(eventCities);
  CityDataPoolInstaller::Install(project, ProjectFolder("/assets/data"));
  project.Bind<CityDataProvider>();
  project.Bind<EventCities>();
  EXPECT_THAT(project.Check(), testing::IsEmpty());

  foundation::Context& desert =
      project.CreateChild([](foundation::Context& level) { CityDataInstaller::Install(level, city::CityId::DesertCity); });
  EXPECT_GT(desert.Get<IWaterStationItemData>().GetAllItemIds().size(), 1u);

  auto& pool = project.Get<ICityDataPool>();
  auto& provider = project.Get<ICityDataProvider>();
  EXPECT_EQ(&provider.GetCityData(city::CityId::IdleCity), &pool.GetCityData(city::CityId::IdleCity));
  EXPECT_EQ(&provider.GetCityData(city::CityId::EventCity), &pool.GetEventCityData(EventTheme::TropicalCity));
  project.Get<EventCities>().Current.Set("winter");
  EXPECT_EQ(&provider.GetCityData(city::CityId::EventCity), &pool.GetEventCityData(EventTheme::ArcticCity));
  EXPECT_THROW(pool.GetCityData(city::CityId::ComingSoon), std::runtime_error);
}

}  // namespace
}  // namespace tables
