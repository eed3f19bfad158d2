#include "events/ObjectivePersistence.h"

#include <gtest/gtest.h>

namespace events {

TEST(ObjectivePersistence, StoresTheTimeOfEveryCallButPublishesOnlyChanges) {
  ObjectivePoolSavegame record{{{3, false, false, {}}, {1, true, true, {}}}};
  foundation::ManualClock clock(foundation::UnixEpoch);
  foundation::Disposer disposer;
  ObjectivePersistencePool pool(record, clock, disposer);
  EXPECT_EQ(pool.Objectives()[1].ObjectiveId(), 1);

  ObjectivePersistence& objective = pool.Objectives()[0];
  int told = 0;
  objective.IsCompleted().Subscribe(disposer, [&] { ++told; });
  objective.SetIsCompleted(true);
  clock.Advance(std::chrono::hours(1));
  objective.SetIsCompleted(true);
  EXPECT_EQ(told, 2);  // including the first value
  EXPECT_TRUE(record.Objectives.front().IsCompleted);
  EXPECT_EQ(objective.CompletedAt(), clock.UtcNow());

  objective.IsClaimed().Set(true);
  EXPECT_TRUE(record.Objectives.front().IsClaimed);
}

}  // namespace events
