#include "foundation/Stat.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cmath>
#include <deque>
#include <string>

namespace foundation {
namespace {

class StatTest : public testing::Test {
 protected:
  ~StatTest() override { FreeEnded(); }
  Disposer owner_, other_;
};

TEST_F(StatTest, CombinesItsModifiersByOneFormula) {
  using Type = StatModType;
  const struct {
    const char* Name;
    double Base;
    std::vector<std::pair<double, Type>> Modifiers;
    double Expected;
  } cases[] = {
      {"nothing but the base", 8, {}, 8},
      {"sums, then a product, then a quotient", 10, {{1, Type::EfficiencyAdd}, {0.5, Type::PercentAdd}, {5, Type::Flat}}, 11.25},
      {"percents that are added", 10, {{0.1, Type::PercentAdd}, {0.2, Type::PercentAdd}}, 13},
      {"percents that are multiplied", 10, {{0.1, Type::PercentMultiply}, {0.2, Type::PercentMultiply}}, 13.2},
      {"efficiencies that are added", 8, {{0.25, Type::EfficiencyAdd}, {0.25, Type::EfficiencyAdd}}, 8 / 1.5},
      {"an efficiency of five", 12, {{5, Type::EfficiencyMultiply}}, 2},
      {"a duration that never ends", INFINITY, {{3, Type::EfficiencyAdd}, {5, Type::EfficiencyMultiply}}, INFINITY},
  };
  for (const auto& one : cases) {
    Stat stat(one.Base, owner_);
    std::deque<ReactiveProperty<double>> values;
    Disposer modifiers;
    for (const auto& [value, type] : one.Modifiers) stat.AddModifier({values.emplace_back(value), type}, modifiers);
    EXPECT_DOUBLE_EQ(stat.CurrentValue().Value(), one.Expected) << one.Name;
  }
}

TEST_F(StatTest, FollowsItsBaseAndItsModifiersUntilTheyEnd) {
  ReactiveProperty<int> level{3};
  ReactiveProperty<double> bonus{1};
  Stat cost(level.Select([](int l) { return l * 100.0; }), owner_);
  std::vector<double> heard;
  cost.CurrentValue().Subscribe(owner_, [&](double value) { heard.push_back(value); });

  Disposer captain;
  cost.AddModifier({bonus, StatModType::PercentAdd}, captain);
  cost.AddModifier({bonus, StatModType::PercentAdd}, other_);
  bonus.Set(0.5);
  level.Set(4);
  EXPECT_EQ(cost.ApplyVirtual(1, StatModType::EfficiencyMultiply), 400);
  EXPECT_THROW(cost.ApplyVirtual(1, static_cast<StatModType>(5)), std::out_of_range);
  captain.Dispose();
  EXPECT_THAT(heard, testing::ElementsAre(300, 600, 900, 600, 800, 600));
}

// The items of an ending level end one by one. Subscribers must not see its stats shrink.
TEST_F(StatTest, AnEndedStatKeepsItsValue) {
  ReactiveProperty<double> phones{2};
  Stat amount(1, owner_);
  amount.AddModifier({phones, StatModType::Flat}, other_);
  owner_.Dispose();
  phones.Set(5);
  other_.Dispose();
  amount.AddModifier({phones, StatModType::Flat}, other_);
  EXPECT_EQ(amount.CurrentValue().Value(), 3);
}

}  // namespace
}  // namespace foundation
