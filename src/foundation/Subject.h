// A stream of events that one object publishes for others. New subscribers don't receive earlier events.
//
//   Subject<int> opened;
//   opened.Subscribe(disposer, [](int chest) { ... });
//   opened.Publish(3);
//
// An event that is published during the delivery of another one is delivered at once.
#pragma once

#include "foundation/Observable.h"
#include "foundation/Subscribers.h"

namespace foundation {

template <class T = Unit>
class Subject final : public IObservable<T> {
 public:
  void Publish(const T& value = T{}) {
    auto delivery = subscribers_.Begin();
    while (auto* subscriber = subscribers_.Next(delivery)) subscriber->Tell(value);
  }
  bool HasSubscribers() const { return !subscribers_.IsEmpty(); }

  void Connect(IDisposer& owner, Observer<T> observer) const override { subscribers_.Add(owner, std::move(observer)); }

 private:
  mutable Subscribers<T> subscribers_;
};

}  // namespace foundation
