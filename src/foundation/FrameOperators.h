// Streams that wait for frames.
//
//   ThrottleFrame(allPanelsClosed, 10, dispatcher)  // the latest value, after 10 frames without a newer one
//   DelayFrame(requests, 1, dispatcher)             // every value, one frame later
//   AfterFrames(disposer, 1, dispatcher, [this] { ScrollToEnd(); });
//
// They count whole frames: what a value changes has been laid out and drawn before they pass the value on. They continue while the game is
// paused.
#pragma once

#include <functional>
#include <utility>

#include "foundation/Dispatcher.h"
#include "foundation/Observable.h"

namespace foundation {

// Runs the action in the first update after that many frames.
void AfterFrames(IDisposer& owner, int frames, IDispatcher& dispatcher, std::function<void()> action);

template <class T>
Observable<T> ThrottleFrame(const IObservable<T>& source, int frames, IDispatcher& dispatcher) {
  return Observable<T>([source = source.AsObservable(), frames, &dispatcher](IDisposer& owner, Observer<T> next) {
    auto& waiting = MakeOwned<CustomLifecycle>(owner);
    source.Connect(owner, [&waiting, frames, &dispatcher, next = Share(std::move(next))](const T& value) {
      waiting.Reset();
      AfterFrames(waiting, frames, dispatcher, [value, next] { next(value); });
    });
  });
}

template <class T>
Observable<T> DelayFrame(const IObservable<T>& source, int frames, IDispatcher& dispatcher) {
  return Observable<T>([source = source.AsObservable(), frames, &dispatcher](IDisposer& owner, Observer<T> next) {
    source.Connect(owner, [&owner, frames, &dispatcher, next = Share(std::move(next))](const T& value) {
      AfterFrames(owner, frames, dispatcher, [value, next] { next(value); });
    });
  });
}

}  // namespace foundation
