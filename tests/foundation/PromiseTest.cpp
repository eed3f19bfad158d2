#include "foundation/Promise.h"

#include <gmock/gmock.h>

#include <string>

#include "foundation/Fakes.h"
#include "foundation/FrameScheduler.h"

namespace foundation {

using testing::ElementsAre;

class PromiseTest : public testing::Test {
 protected:
  // Records the result of the promise.
  template <class A>
  void Watch(const Promise<A>& promise) {
    promise.Then(
        owner_, [this](const A& value) { heard_.push_back(fmt::format("{}", value)); },
        [this](const std::exception_ptr& error) { heard_.push_back(ErrorMessage(error)); });
  }
  std::vector<std::string> TakeHeard() { return std::exchange(heard_, {}); }

  const std::runtime_error error_{"offline"};
  FakeFrames frames_;
  Disposer owner_;
  std::vector<std::string> heard_;
};

TEST_F(PromiseTest, DeliversItsOneValueAtOnceAndInOrder) {
  const Resolver<int> answer;
  const Promise<int> promise = answer.Promise();
  promise.Then(owner_, [&](int value) { heard_.push_back(fmt::format("first {} {}", value, promise.IsResolved())); });
  Watch(promise);
  answer.Resolve(5);
  answer.Resolve(6);
  answer.Reject(error_);
  Watch(promise);
  EXPECT_THAT(heard_, ElementsAre("first 5 false", "5", "5"));
  EXPECT_TRUE(promise.IsResolved());

  owner_.Dispose();
  Watch(promise);
  EXPECT_EQ(heard_.size(), 3u) << "an ended owner receives nothing";
}

// The response to one request sends the next, and both use the same variable for the resolver.
TEST_F(PromiseTest, ACallbackMayReplaceTheResolverThatCallsIt) {
  Resolver<std::string> answer;
  answer.Promise().Then(owner_, [&] { answer = {}; });
  Watch(answer.Promise());
  answer.Resolve("a text too long to lie within the promise itself");
  EXPECT_THAT(heard_, ElementsAre("a text too long to lie within the promise itself"));
}

TEST_F(PromiseTest, ARejectionThrowsIfASubscriberDoesNotHandleIt) {
  const Resolver<int> answer;
  Disposer panel;
  answer.Promise().Then(panel, [](int) {});
  EXPECT_THROW(answer.Reject(error_), PromiseException);
  Watch(answer.Promise());
  answer.Reject(error_);
  EXPECT_THAT(heard_, ElementsAre("offline"));
  EXPECT_THROW(answer.Promise().Then(panel, [](int) {}), PromiseException);

  const Resolver<int> unheard;
  unheard.Promise().Then(panel, [](int) {});
  panel.Dispose();
  EXPECT_NO_THROW(unheard.Reject(error_));
}

TEST_F(PromiseTest, AFailingSubscriberLeavesItPending) {
  const Resolver<int> answer;
  bool fails = true;
  answer.Promise().Then(owner_, [&](int) {
    if (fails) throw std::runtime_error("busy");
  });
  Watch(answer.Promise());
  EXPECT_THROW(answer.Resolve(1), std::runtime_error);
  fails = false;
  answer.Resolve(2);
  EXPECT_THAT(heard_, ElementsAre("2"));
}

// Every way to continue from a promise, settled before the call or after it.
TEST_F(PromiseTest, Chains) {
  using Chain = std::function<void(const Promise<int>&)>;
  const struct {
    const char* Name;
    Chain Follow;
    const char *Resolved, *Rejected;
  } cases[] = {
      {"select", [&](auto& p) { Watch(p.ThenSelect(owner_, [](int value) { return value * 1.5; })); }, "4.5", "offline"},
      {"recover",
       [&](auto& p) {
         Watch(p.ThenSelect(
             owner_, [](int value) { return value; }, [](const std::exception_ptr&) { return 0; }));
       },
       "3", "0"},
      {"continue", [&](auto& p) { Watch(p.ThenContinueWith(owner_, [](int value) { return Promise<int>::Resolve(value + 1); })); }, "4",
       "offline"},
      {"continue and fail",
       [&](auto& p) { Watch(p.ThenContinueWith(owner_, [](int) { return Promise<int>::Reject(std::runtime_error("full")); })); }, "full",
       "offline"},
      {"catch", [&](auto& p) { Watch(p.TryToCatch(owner_, [](const std::exception_ptr&) { return Promise<int>::Resolve(7); })); }, "3",
       "7"},
      {"wait", [&](auto& p) { Watch(p.WaitFor(owner_, [](int) { return Promise<>::Resolve(); })); }, "3", "offline"},
      {"finally", [&](auto& p) { p.Finally(owner_, [&] { heard_.emplace_back("done"); }); }, "done", "done"},
  };
  for (const auto& [name, follow, resolved, rejected] : cases) {
    SCOPED_TRACE(name);
    const Resolver<int> good, bad;
    follow(good.Promise());
    follow(bad.Promise());
    good.Resolve(3);
    bad.Reject(error_);
    EXPECT_THAT(TakeHeard(), ElementsAre(resolved, rejected));
    follow(good.Promise());
    follow(bad.Promise());
    EXPECT_THAT(TakeHeard(), ElementsAre(resolved, rejected));
  }
  Watch(Promise<int>::Create([](const Resolver<int>&) { throw std::runtime_error("no way"); }));
  EXPECT_THAT(heard_, ElementsAre("no way"));
}

TEST_F(PromiseTest, ATimeoutRejectsWhatTakesTooLong) {
  UnscaledScheduler scheduler(frames_.Clock, frames_.Time, frames_.Logger, frames_.Owner);
  const Resolver<int> quick, slow;
  Watch(quick.Promise().Timeout(owner_, std::chrono::seconds(2), scheduler));
  Watch(slow.Promise().Timeout(owner_, std::chrono::seconds(2), scheduler));
  frames_.Pass(1);
  quick.Resolve(1);
  frames_.Pass(2);
  slow.Resolve(2);
  EXPECT_THAT(heard_, ElementsAre("1", "The operation has timed out."));
}

TEST_F(PromiseTest, StreamsAndPromisesCanBeConvertedIntoEachOther) {
  Subject<int> taps;
  Watch(FirstToPromise(owner_, taps));
  taps.Publish(4);
  taps.Publish(5);
  Promise<int>::Resolve(6).ToObservable().Subscribe(owner_, [&](int value) { heard_.push_back(std::to_string(value)); });
  EXPECT_THAT(heard_, ElementsAre("4", "6"));
}

}  // namespace foundation
