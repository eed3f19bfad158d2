#include "foundation/Worker.h"

#include <gmock/gmock.h>

#include <future>
#include <thread>

#include "foundation/Fakes.h"

namespace foundation {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class WorkerTest : public testing::Test {
 protected:
  ~WorkerTest() override { FreeEnded(); }
  // Records the result of a worker's promise as text.
  auto Note() {
    return [this](const auto& answer) { answers_.push_back(fmt::format("{}", answer)); };
  }
  auto NoteError() {
    return [this](const std::exception_ptr& error) { answers_.push_back(ErrorMessage(error)); };
  }
  // Waits until the results of all earlier jobs have been posted.
  void Wait() {
    std::promise<void> done;
    worker_.Run([&] { done.set_value(); });
    done.get_future().wait();
  }
  FakeLogger logger_;
  LoopDispatcher dispatcher_{logger_};
  Disposer owner_, ended_;
  std::vector<std::string> answers_;
  Worker worker_{dispatcher_, logger_};
};

TEST_F(WorkerTest, AnswersInOrderOnTheMainThreadButNotToAnEndedOwner) {
  const auto here = std::this_thread::get_id();
  worker_.Run([here] { return std::this_thread::get_id() == here; }).Then(owner_, Note());
  worker_.Run([]() -> int { throw std::runtime_error("no space"); }).Then(owner_, Note(), NoteError());
  worker_.Run([] { return 7; }).Then(ended_, Note());
  worker_.Run([] {}).Then(owner_, [this, here] { answers_.push_back(std::this_thread::get_id() == here ? "here" : "there"); });
  Wait();
  EXPECT_THAT(answers_, IsEmpty());
  ended_.Dispose();
  dispatcher_.Update();
  EXPECT_THAT(answers_, ElementsAre("false", "no space", "here"));
}

TEST_F(WorkerTest, AFlushDeliversAnswersAtOnceAndOnlyOnce) {
  worker_.Run([] { return 1; }).Then(owner_, Note());
  worker_.Flush();
  dispatcher_.Update();
  EXPECT_THAT(answers_, ElementsAre("1"));
}

TEST_F(WorkerTest, FinishesItsWorkBeforeItEnds) {
  int done = 0;
  {
    Worker other(dispatcher_, logger_);
    for (int i = 0; i < 100; ++i) other.Run([&] { ++done; }).Then(owner_, [] { FAIL() << "the worker has ended"; });
  }
  EXPECT_EQ(done, 100);
  dispatcher_.Update();
}

}  // namespace
}  // namespace foundation
