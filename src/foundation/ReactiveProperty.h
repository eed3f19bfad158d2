// A value that tells everybody when it changes. Who only reads gets it as const ReactiveProperty<T>&.
//
//   class LevelModel {
//    public:
//     const ReactiveProperty<int>& Level() const { return level_; }
//     void LevelUp() { level_.Set(level_.Value() + 1); }
//    private:
//     ReactiveProperty<int> level_{0};
//   };
//   model.Level().Subscribe(disposer, [this](int level) { text_.SetText(level); });  // told the current value at once
//
// Setting an equal value says nothing. A subscriber may set the property again: the delivery under way is finished first,
// then the new value is stored and told, all before Set returns. A subscriber's error leaves through Set; whoever was not
// yet told hears the next value.
#pragma once

#include <concepts>
#include <type_traits>

#include "foundation/Observable.h"
#include "foundation/Subscribers.h"

namespace foundation {

template <class T>
class ReactiveProperty final : public IObservable<T> {
 public:
  explicit ReactiveProperty(T initial = T{}) : value_(std::move(initial)), hasValue_(true) {}

  // Follows a stream. Until the stream speaks, Value is T{} and subscribers are told nothing.
  ReactiveProperty(const IObservable<T>& source, IDisposer& owner) {
    source.Connect(owner, [this](const T& value) { Set(value); });
  }

  // Writes every later value where it is stored, before anybody else hears of it, until the owner ends.
  ReactiveProperty(T initial, typename IObservable<T>::Observer write, IDisposer& owner) : ReactiveProperty(std::move(initial)) {
    subscribers_.Add(*new SubscriberTo<T>(std::move(write)), owner);
  }

  const T& Value() const { return value_; }

  void Set(T value) { Store(std::move(value), false); }
  // Tells the value even if it is the current one.
  void ForceSet(T value) { Store(std::move(value), true); }

  // From now on nothing changes the value and nobody is told.
  void End() { ended_ = true; }

  Observable<T> AsObservable() const override {
    return Observable<T>([this](IDisposer& owner, typename IObservable<T>::Observer observer) { Connect(owner, std::move(observer)); });
  }
  void Connect(IDisposer& owner, typename IObservable<T>::Observer observer) const override {
    auto& subscriber = *new SubscriberTo<T>(std::move(observer));
    subscribers_.Add(subscriber, owner);
    if (!hasValue_ || !subscriber.Listening()) return;
    const T told = value_;
    subscriber.Tell(told);
  }

 private:
  static bool Same(const T& a, const T& b) {
    if constexpr (std::floating_point<T>)
      return a == b || (a != a && b != b);  // not-a-number equals itself, else it would be told at every set
    else if constexpr (std::equality_comparable<T>)
      return a == b;
    else
      return false;
  }

  void Store(T value, bool force) {
    const unsigned call = ++calls_;
    if (!force && hasValue_ && Same(value_, value)) return;
    FinishDelivery();
    // Whoever was told just now may have set a newer value: it stays.
    if (ended_ || call != calls_ || (!force && hasValue_ && Same(value_, value))) return;
    value_ = std::move(value);
    hasValue_ = true;
    delivery_ = subscribers_.Begin();
    FinishDelivery();
  }

  void FinishDelivery() {
    if (!delivery_.next) return;
    const T told = value_;  // a subscriber may change the property while it still reads what it was told
    try {
      while (Subscriber* subscriber = SubscriberList::Next(delivery_)) static_cast<SubscriberTo<T>*>(subscriber)->Tell(told);
    } catch (...) {
      delivery_ = {};
      throw;
    }
  }

  T value_{};
  bool hasValue_ = false;
  bool ended_ = false;
  unsigned calls_ = 0;  // of Set
  SubscriberList::Delivery delivery_;
  mutable SubscriberList subscribers_;
};

// For values kept in a savegame record: starts from the stored field and writes every change back into it.
template <class T>
ReactiveProperty<T> GetReactivePersistence(T& stored, IDisposer& owner) {
  return ReactiveProperty<T>(
      stored, [&stored](const T& value) { stored = value; }, owner);
}

}  // namespace foundation
