// What happens in each frame, and when: input, fixed steps, frame step, late step, picture; then whatever has ended is freed.
//
//   FrameLoop loop(clock, time, dispatcher, input, &window);
//   loop.Run();  // until somebody calls Quit or closes the window
//
// While the window is hidden the game is in the background: no frames pass.
#pragma once

#include <algorithm>

#include "engine/base/InputRouter.h"
#include "engine/program/Window.h"
#include "foundation/Clock.h"
#include "foundation/Dispatcher.h"
#include "foundation/FrameTime.h"

namespace engine {

class IHttpClient;

class FrameLoop {
 public:
  // Without a window nothing is drawn.
  FrameLoop(foundation::IClock& clock, foundation::FrameTimeProvider& time, foundation::LoopDispatcher& dispatcher, InputRouter& input,
            Window* window);

  void Run();
  // Plays that much time as fast as it can, but in real time while an answer is awaited: else each would come too late. The clock must
  // be the one behind all of the game's time.
  void Play(foundation::ManualClock& clock, foundation::Ticks span, const IHttpClient* http = nullptr);
  // After the present frame. Everybody hears of it before Run or Play returns.
  void Quit() { quitting_ = true; }

  bool IsQuitting() const;

  void SetTargetFrameRate(int framesPerSecond) { targetFrameRate_ = std::max(framesPerSecond, 1); }

  // One frame, for tests.
  void Frame(bool draw = true);

 private:
  foundation::Ticks FrameLength() const { return foundation::Ticks(std::chrono::seconds(1)) / targetFrameRate_; }
  void StayInBackground();
  void SayGoodbye();

  foundation::IClock& clock_;
  foundation::FrameTimeProvider& time_;
  foundation::LoopDispatcher& dispatcher_;
  InputRouter& input_;
  Window* window_;
  int targetFrameRate_ = 60;
  bool quitting_ = false;
  foundation::Ticks lastFrame_;  // when it began
};

}  // namespace engine
