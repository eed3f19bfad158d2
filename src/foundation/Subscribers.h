// The list of subscribers behind subjects, properties and promises. Subscribers may subscribe, end and publish during a delivery.
//
//   Subscribers<int> subscribers;
//   auto delivery = subscribers.Begin();
//   while (auto* next = subscribers.Next(delivery)) next->Tell(3);
#pragma once

#include <cstdint>
#include <utility>

#include "foundation/Disposer.h"
#include "foundation/Observer.h"

namespace foundation {

class SubscriberList;

// Ends with its owner. Then it leaves both lists and frees itself.
class Subscriber : public Disposable {
 public:
  bool Listening() const { return list_ != nullptr; }
  void Dispose() final;

 private:
  friend class SubscriberList;
  void Unsubscribe() final { Dispose(); }
  SubscriberList* list_ = nullptr;
  // An ended subscriber keeps next_ until it is freed, so that a delivery that has reached it can continue.
  Subscriber* previous_ = nullptr;
  Subscriber* next_ = nullptr;
  std::uint64_t number_ = 0;
};

class SubscriberList {
 public:
  // The position of a delivery. It reaches only those who had subscribed when it began.
  struct Delivery {
    Subscriber* next = nullptr;
    std::uint64_t end = 0;
  };

  SubscriberList() = default;
  SubscriberList(const SubscriberList&) = delete;
  SubscriberList& operator=(const SubscriberList&) = delete;
  ~SubscriberList();

  void Add(Subscriber& subscriber, IDisposer& owner);
  Delivery Begin() const { return {first_, count_}; }
  // Null at the end of the delivery.
  static Subscriber* Next(Delivery& delivery) {
    while (delivery.next && delivery.next->number_ < delivery.end) {
      Subscriber* subscriber = delivery.next;
      delivery.next = subscriber->next_;
      if (subscriber->Listening()) return subscriber;
    }
    delivery = {};  // the next subscriber may be freed before the next call
    return nullptr;
  }
  bool IsEmpty() const { return !first_; }

 private:
  friend class Subscriber;
  Subscriber* first_ = nullptr;
  Subscriber* last_ = nullptr;
  std::uint64_t count_ = 0;  // of all subscribers so far, ended or not
};

template <class T>
class SubscriberTo final : public Subscriber, public Observer<T> {
 public:
  explicit SubscriberTo(Observer<T> observer) : Observer<T>(std::move(observer)) {}
};

template <class T>
class Subscribers final : public SubscriberList {
 public:
  SubscriberTo<T>& Add(IDisposer& owner, Observer<T> observer) {
    auto& subscriber = *new SubscriberTo<T>(std::move(observer));  // frees itself when it ends
    SubscriberList::Add(subscriber, owner);
    return subscriber;
  }
  static SubscriberTo<T>* Next(Delivery& delivery) { return static_cast<SubscriberTo<T>*>(SubscriberList::Next(delivery)); }
};

}  // namespace foundation
