#include "foundation/Observable.h"

#include "foundation/Fakes.h"
#include "foundation/FrameOperators.h"
#include "foundation/Listening.h"
#include "foundation/ReactiveProperty.h"
#include "foundation/Subject.h"

namespace foundation {

using testing::ElementsAre;
using testing::IsEmpty;

class ObservableTest : public Listening {
 protected:
  Subject<int> numbers_;
  void Publish(std::initializer_list<int> values) {
    for (int value : values) numbers_.Publish(value);
  }
};

TEST_F(ObservableTest, OperatorsOfOneStream) {
  auto& doubled = Heard(numbers_.Select([](int n) { return n * 2.5; }));
  auto& even = Heard(numbers_.Where([](int n) { return n % 2 == 0; }));
  auto& later = Heard(numbers_.Skip(3));
  auto& first = Heard(numbers_.First());
  auto& distinct = Heard(numbers_.DistinctUntilChanged());
  auto& started = Heard(numbers_.StartWith(9));
  std::vector<int> steps;
  numbers_.Pairwise().Subscribe(owner_, [&](int before, int now) { steps.push_back(now - before); });
  int count = 0;
  numbers_.Subscribe(owner_, [&] { ++count; });

  Publish({1, 1, 4, 6});
  EXPECT_THAT(doubled, ElementsAre(2.5, 2.5, 10, 15));
  EXPECT_THAT(even, ElementsAre(4, 6));
  EXPECT_THAT(later, ElementsAre(6));
  EXPECT_THAT(first, ElementsAre(1));
  EXPECT_THAT(distinct, ElementsAre(1, 4, 6));
  EXPECT_THAT(started, ElementsAre(9, 1, 1, 4, 6));
  EXPECT_THAT(steps, ElementsAre(0, 3, 2));
  EXPECT_EQ(count, 4);
}

TEST_F(ObservableTest, CombineLatestWaitsForAllStreamsThenPublishesEachChange) {
  ReactiveProperty<int> a{1};
  Subject<int> b;
  auto& sums = Heard(CombineLatest(a, b, numbers_, [](int x, int y, int z) { return x + y + z; }));
  auto& lists = Heard(CombineLatest(std::vector<Observable<int>>{a, b}));
  auto& none = Heard(CombineLatest(std::vector<Observable<int>>{}));
  b.Publish(10);
  EXPECT_THAT(sums, IsEmpty());
  numbers_.Publish(100);
  numbers_.Publish(100);
  a.Set(2);
  EXPECT_THAT(sums, ElementsAre(111, 111, 112));
  EXPECT_THAT(lists, ElementsAre(ElementsAre(1, 10), ElementsAre(2, 10)));
  EXPECT_THAT(none, IsEmpty());
}

TEST_F(ObservableTest, SelectLatestPublishesOnlyTheLatestInnerStream) {
  ReactiveProperty<int> left{1}, right{2};
  auto choose = [&](int n) { return n == 0 ? Observable<int>(left) : Observable<int>(right); };
  auto& latest = Heard(numbers_.SelectLatest(choose));
  auto& all = Heard(numbers_.SelectMany(choose));
  Publish({0, 1});
  left.Set(5);
  right.Set(6);
  EXPECT_THAT(latest, ElementsAre(1, 2, 6));
  EXPECT_THAT(all, ElementsAre(1, 2, 5, 6));

  // The selector may change the source.
  ReactiveProperty<int> which;
  auto& chosen = Heard(which.SelectLatest([&](int n) {
    if (n == 1) which.Set(2);
    return choose(n - 1);
  }));
  which.Set(1);
  left.Set(7);
  right.Set(8);
  EXPECT_THAT(chosen, ElementsAre(6, 6, 8));
}

// The subscriber leaves city 1 as soon as it receives its first value: later values of that city must not arrive.
TEST_F(ObservableTest, AStreamThatIsLeftWhileItBeginsPublishesNoMore) {
  ReactiveProperty<int> city;
  Subject<int> income[3];
  std::vector<int> heard;
  city.SelectLatest([&](int id) { return income[id].StartWith(id); }).Subscribe(owner_, [&](int value) {
    heard.push_back(value);
    if (value == 1) city.Set(2);
  });
  city.Set(1);
  income[1].Publish(100);
  income[2].Publish(200);
  EXPECT_THAT(heard, ElementsAre(0, 1, 2, 200));
}

TEST_F(ObservableTest, EachValueHasAnOwnerThatEndsBeforeTheNext) {
  ReactiveProperty<int> room;
  std::vector<int> heard;
  room.WhileEach(owner_, [&](int id, IDisposer& inRoom) {
    if (id == 1) room.Set(2);
    numbers_.Subscribe(inRoom, [&heard, id] { heard.push_back(id); });
  });
  room.Set(1);
  numbers_.Publish(0);
  EXPECT_THAT(heard, ElementsAre(2));
}

TEST_F(ObservableTest, AnOperatorKeepsItsStateForTheWholeSubscription) {
  FakeFrames frames;
  Subject<int> other;
  const auto same = [](int n) { return Observable<int>::Return(n); };
  const Observable<int> streams[] = {numbers_.Merge(other), numbers_.SelectLatest(same), numbers_.SelectMany(same),
                                     ThrottleFrame(numbers_, 1, frames.Dispatcher), DelayFrame(numbers_, 1, frames.Dispatcher)};
  std::vector<const std::vector<int>*> heard;
  for (const Observable<int>& stream : streams) heard.push_back(&Heard(stream.DistinctUntilChanged()));
  for (Subject<int>* source : {&numbers_, &other, &numbers_}) {
    source->Publish(1);
    frames.Pass(1);
  }
  for (const auto* values : heard) EXPECT_THAT(*values, ElementsAre(1));
}

TEST_F(ObservableTest, ASubscriptionReceivesNothingAfterItsOwnersEnd) {
  ReactiveProperty<int> a{1}, b{2};
  std::vector<int> heard;
  a.Merge(b).StartWith(0).Subscribe(owner_, [&](int value) {
    heard.push_back(value);
    if (value == 1) owner_.Dispose();
  });
  a.Set(7);
  EXPECT_THAT(heard, ElementsAre(0, 1));
  Observable<int>::Return(9).Subscribe(owner_, [&](int value) { heard.push_back(value); });
  EXPECT_THAT(heard, ElementsAre(0, 1));
}

}  // namespace foundation
