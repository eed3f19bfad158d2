// The function that a stream calls with each value. It is move-only: operators keep state in it, such as the previous value, and a copy
// would have a state of its own.
//
//   source.Connect(owner, [next = std::move(next)](const T& value) mutable { next(value); });
//
// To pass one observer to several streams, or to several frames, share it:
//
//   const auto both = Share(std::move(next));
//   a.Connect(owner, both);
//   b.Connect(owner, both);
#pragma once

#include <concepts>
#include <cstring>
#include <memory>
#include <new>
#include <type_traits>
#include <utility>

namespace foundation {

namespace detail {
// Logs the exception that is being caught.
void LogSubscriberError();
}  // namespace detail

template <class T>
class Observer {
 public:
  template <class F>
  requires(!std::same_as<F, Observer>) Observer(F f) {  // NOLINT(google-explicit-constructor): takes any function, as std::function does
    if constexpr (std::is_trivially_copyable_v<F> && sizeof(F) <= sizeof(place_) && alignof(F) <= alignof(void*)) {
      new (place_) F(std::move(f));
      call_ = [](void** place, const T& value) { (*std::launder(reinterpret_cast<F*>(place)))(value); };
    } else {
      place_[0] = new F(std::move(f));
      call_ = [](void** place, const T& value) { (*static_cast<F*>(place[0]))(value); };
      free_ = [](void* function) { delete static_cast<F*>(function); };
    }
  }
  Observer(Observer&& other) noexcept : call_(other.call_), free_(std::exchange(other.free_, nullptr)) {
    std::memcpy(place_, other.place_, sizeof(place_));
  }
  Observer& operator=(Observer&&) = delete;
  ~Observer() {
    if (free_) free_(place_[0]);
  }

  // For operators: an exception goes back to the source.
  void operator()(const T& value) { call_(place_, value); }

  // For sources: an exception is logged, and the source can notify the next subscriber.
  void Tell(const T& value) {
    try {
      call_(place_, value);
    } catch (...) {
      detail::LogSubscriberError();
    }
  }

 private:
  void* place_[2] = {};  // the function itself if it is small, else a pointer to it
  void (*call_)(void** place, const T& value);
  void (*free_)(void* function) = nullptr;
};

template <class T>
auto Share(Observer<T> next) {
  return [next = std::make_shared<Observer<T>>(std::move(next))](const T& value) { (*next)(value); };
}

}  // namespace foundation
