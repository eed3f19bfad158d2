#include "engine/base/InputRouter.h"

#include <gmock/gmock.h>

#include "foundation/Fakes.h"

namespace engine {

using Kind = PointerEvent::Kind;
using testing::ElementsAre;

// Logs the events that it gets, and uses those that start in its part of the screen.
struct FakeReceiver final : IInputReceiver {
  FakeReceiver(std::string name, float end, std::string& log) : name(std::move(name)), end(end), log(log) {}
  bool HandlePointer(const PointerEvent& event) override {
    if (event.What == Kind::Down && event.Position.x >= end) return false;
    log += name + "DMUC"[static_cast<int>(event.What)] + std::to_string(event.Finger) + " ";
    if (event.Position.x < 0) throw std::runtime_error("left of the screen");
    return true;
  }
  bool HandleScroll(const ScrollEvent& event) override {
    if (event.Position.x < end) log += name + "S ";
    return event.Position.x < end;
  }
  std::string name;
  float end;
  std::string& log;
};

class InputRouterTest : public testing::Test {
 protected:
  ~InputRouterTest() override { foundation::FreeEnded(); }
  void Finger(Kind kind, int finger, float x) { input_.Handle(PointerEvent{kind, finger, {x, 0}}); }
  foundation::FakeLogger logger_;
  InputRouter input_{logger_};
  foundation::Disposer owner_;
  std::string log_;
  FakeReceiver panel_{"panel", 50, log_}, map_{"map", 100, log_};
};

TEST_F(InputRouterTest, EachFingerBelongsToOneReceiver) {
  input_.Add(owner_, panel_);
  input_.Add(owner_, map_);
  Finger(Kind::Down, 1, 10);
  Finger(Kind::Down, 2, 70);
  Finger(Kind::Move, 1, 90);
  Finger(Kind::Move, 2, 10);
  Finger(Kind::Up, 1, 90);
  Finger(Kind::Move, 1, 10);  // lifted, so no receiver gets it
  input_.CancelFingers();
  input_.Handle(ScrollEvent{{70, 0}, 1});
  EXPECT_EQ(log_, "panelD1 mapD2 panelM1 mapM2 panelU1 mapC2 mapS ");
}

TEST_F(InputRouterTest, AFailingReceiverLosesOnlyItsEvent) {
  input_.Add(owner_, panel_);
  input_.Add(owner_, map_);
  Finger(Kind::Down, 0, -1);
  Finger(Kind::Up, 0, 1);
  EXPECT_EQ(log_, "panelD0 panelU0 ") << "the map behind the panel gets no event";
  EXPECT_THAT(logger_.Messages, ElementsAre("An input event failed: left of the screen"));
}

TEST_F(InputRouterTest, AnEndedReceiverGetsNoEvents) {
  foundation::CustomLifecycle open(owner_);
  input_.Add(open, panel_);
  input_.Add(owner_, map_);
  Finger(Kind::Down, 0, 10);
  open.Reset();
  Finger(Kind::Up, 0, 10);
  Finger(Kind::Down, 0, 10);
  EXPECT_EQ(log_, "panelD0 mapD0 ");
}

TEST_F(InputRouterTest, AHeldKeyWentDownOnce) {
  input_.Press(Key::Back);
  EXPECT_TRUE(input_.WentDown(Key::Back));
  input_.EndFrame();
  input_.Press(Key::Back);  // repeated by the keyboard
  EXPECT_FALSE(input_.WentDown(Key::Back));
  EXPECT_TRUE(input_.IsHeld(Key::Back));
  input_.Release(Key::Back);
  input_.Press(Key::Back);
  EXPECT_TRUE(input_.WentDown(Key::Back));
}

}  // namespace engine
