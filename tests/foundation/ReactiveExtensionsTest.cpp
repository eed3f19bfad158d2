#include "foundation/ReactiveExtensions.h"

#include "foundation/Listening.h"
#include "foundation/ReactiveProperty.h"
#include "foundation/Subject.h"

namespace foundation {

using testing::ElementsAre;

using ReactiveExtensionsTest = Listening;

TEST_F(ReactiveExtensionsTest, BooleansCombine) {
  ReactiveProperty<bool> a{true}, b{true}, c{false};
  auto& all = Heard(CombineUsingAnd(a, b, c));
  auto& any = Heard(CombineUsingOr(a, b, c));
  auto& switched = Heard(IfSwitchedToTrue(c));
  c.Set(true);
  a.Set(true);
  c.Set(false);
  EXPECT_THAT(all, ElementsAre(false, true, false));
  EXPECT_THAT(any, ElementsAre(true, true, true));
  EXPECT_EQ(switched.size(), 1u);
}

TEST_F(ReactiveExtensionsTest, IncreasesAndPresentValues) {
  ReactiveProperty<int> level{5};
  auto& increases = Heard(RegisterIncrease(level));
  for (int value : {7, 6, 9}) level.Set(value);
  EXPECT_THAT(increases, ElementsAre(7, 9));

  Subject<std::optional<int>> maybe;
  auto& present = Heard(ConcatOptionals(maybe));
  for (std::optional<int> value : {std::optional(1), std::optional<int>(), std::optional(3)}) maybe.Publish(value);
  EXPECT_THAT(present, ElementsAre(1, 3));
}

TEST_F(ReactiveExtensionsTest, AnyChangeOfAnyItemInAList) {
  ReactiveProperty<int> a{1}, b{2};
  ReactiveCollection<ReactiveProperty<int>*> list;
  int changes = 0;
  GetAllChangesOfProperties(list, [](ReactiveProperty<int>* item) -> const IObservable<int>& { return *item; }).Subscribe(owner_, [&] {
    ++changes;
  });
  EXPECT_EQ(changes, 1) << "an empty list publishes on subscription";
  list.Add(&a);
  list.Add(&b);
  EXPECT_EQ(changes, 3);
  b.Set(5);
  EXPECT_EQ(changes, 4);
  list.Move(1, 0);
  EXPECT_THAT(list.Items(), ElementsAre(&b, &a));
  EXPECT_EQ(changes, 5);
  list.Remove(&b);
  b.Set(6);
  EXPECT_EQ(changes, 6);
}

// When a crew leaves, a subscriber adds the next one, which leaves at once.
TEST_F(ReactiveExtensionsTest, AListThatASubscriberChangesPublishesEverythingInOrder) {
  ReactiveCollection<int> crews;
  crews.Add(1);
  crews.ObserveRemove().Subscribe(owner_, [&](int crew) {
    if (crew == 1) crews.Add(2);
  });
  crews.ObserveAdd().Subscribe(owner_, [&](int crew) {
    if (crew == 2) crews.Remove(2);
  });
  std::vector<std::string> heard;
  crews.ObserveAdd().Subscribe(owner_, [&](int crew) { heard.push_back("+" + std::to_string(crew)); });
  crews.ObserveRemove().Subscribe(owner_, [&](int crew) { heard.push_back("-" + std::to_string(crew)); });
  crews.ObserveCountChanged().Subscribe(owner_, [&](int count) { heard.push_back(std::to_string(count)); });
  crews.Remove(1);
  EXPECT_THAT(heard, ElementsAre("-1", "0", "+2", "1", "-2", "0"));

  heard.clear();
  for (int crew : {3, 4}) crews.Add(crew);
  crews.Clear();
  EXPECT_THAT(heard, ElementsAre("+3", "1", "+4", "2", "-3", "0", "-4"));
}

TEST_F(ReactiveExtensionsTest, ADictionaryPublishesAddedReplacedAndRemovedEntries) {
  ReactiveDictionary<std::string, int> stock;
  auto& added = Heard(stock.ObserveAdd());
  auto& replaced = Heard(stock.ObserveReplace());
  auto& removed = Heard(stock.ObserveRemove());
  auto& counts = Heard(stock.ObserveCountChanged(true));
  stock.Set("hoses", 2);
  stock.Set("hoses", 3);
  EXPECT_TRUE(stock.Remove("hoses"));
  EXPECT_FALSE(stock.Remove("hoses"));
  EXPECT_THAT(added, ElementsAre(std::pair("hoses", 2)));
  EXPECT_THAT(replaced, ElementsAre(std::pair("hoses", 3)));
  EXPECT_THAT(removed, ElementsAre(std::pair("hoses", 3)));
  EXPECT_THAT(counts, ElementsAre(0, 1, 0));
}

TEST_F(ReactiveExtensionsTest, AStackPublishesAfterItHasChanged) {
  ReactiveStack<int> panels;
  panels.Push(1);
  panels.Push(2);
  auto& counts = Heard(panels.ObserveCountChanged(true));
  auto& changes = Heard(panels.ObserveCountChanged());
  auto& hasTwo = Heard(panels.ObserveContains([](int panel) { return panel == 2; }));
  int top = 0;
  panels.ObserveAdd().Subscribe(owner_, [&] { top = panels.Peek(); });
  panels.Push(3);
  EXPECT_EQ(panels.Pop(), 3);
  EXPECT_EQ(panels.Pop(), 2);
  EXPECT_EQ(top, 3);
  EXPECT_THAT(counts, ElementsAre(2, 3, 2, 1));
  EXPECT_THAT(changes, ElementsAre(3, 2, 1));
  EXPECT_THAT(hasTwo, ElementsAre(true, true, true, false));
  panels.Pop();
  EXPECT_THROW(panels.Pop(), std::out_of_range);
  EXPECT_THROW(panels.Peek(), std::out_of_range);

  ReactiveQueue<int> trucks;
  trucks.Enqueue(1);
  trucks.Enqueue(2);
  EXPECT_EQ(trucks.Dequeue(), 1);
}

}  // namespace foundation
