// Runs the frames. Each has input, fixed steps, update, late update and picture; then all ended objects are freed.
//
//   FrameLoop loop(clock, time, dispatcher, input, &window);
//   loop.Run();  // until Quit is called or the player closes the window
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
  // Plays this time as fast as possible, but in real time while an HTTP answer is awaited, which would otherwise come too late. All of the
  // game's time must come from this clock.
  void Play(foundation::ManualClock& clock, foundation::Ticks span, const IHttpClient* http = nullptr);
  // Ends Run or Play after the current frame, once the dispatcher has published the end.
  void Quit() { quitting_ = true; }

  bool IsQuitting() const;

  void SetTargetFrameRate(int framesPerSecond) { targetFrameRate_ = std::max(framesPerSecond, 1); }

  // Plays one frame, for tests.
  void Frame(bool draw = true);

 private:
  foundation::Ticks FrameLength() const { return foundation::Ticks(std::chrono::seconds(1)) / targetFrameRate_; }
  void StayInBackground();
  void NotifyQuit();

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
