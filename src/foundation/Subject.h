// A stream that one object publishes on and others hear. Nothing is remembered for those who come later.
//
//   Subject<int> opened;
//   opened.Subscribe(disposer, [](int chest) { ... });
//   opened.Publish(3);
//
// An event published while another is being told is told at once. An error of a subscriber leaves through Publish.
#pragma once

#include "foundation/Observable.h"
#include "foundation/Subscribers.h"

namespace foundation {

template <class T = Unit>
class Subject final : public IObservable<T> {
 public:
  void Publish(const T& value = T{}) {
    auto delivery = subscribers_.Begin();
    while (Subscriber* subscriber = SubscriberList::Next(delivery)) static_cast<SubscriberTo<T>*>(subscriber)->Tell(value);
  }

  // For streams whose subscribers have nothing to do with each other, as those of a frame:
  // an error of one goes to onError, and the next ones hear the value all the same.
  template <class OnError>
  void Publish(const T& value, OnError onError) {
    auto delivery = subscribers_.Begin();
    while (Subscriber* subscriber = SubscriberList::Next(delivery)) {
      try {
        static_cast<SubscriberTo<T>*>(subscriber)->Tell(value);
      } catch (...) {
        onError(std::current_exception());
      }
    }
  }

  bool HasSubscribers() const { return !subscribers_.IsEmpty(); }

  Observable<T> AsObservable() const override {
    return Observable<T>([this](IDisposer& owner, typename IObservable<T>::Observer observer) { Connect(owner, std::move(observer)); });
  }
  void Connect(IDisposer& owner, typename IObservable<T>::Observer observer) const override {
    subscribers_.Add(*new SubscriberTo<T>(std::move(observer)), owner);
  }

 private:
  mutable SubscriberList subscribers_;
};

}  // namespace foundation
