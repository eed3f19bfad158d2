// Lists and dictionaries that publish every change. Classes that only read them get a const reference. A change is made first, then the
// item is published, then the count.
//
//   ReactiveCollection<IIncidentModel*> incidents;
//   incidents.ObserveAdd().Subscribe(disposer, [](IIncidentModel* incident) { ... });
//   incidents.ObserveCountChanged(true).Subscribe(disposer, [](int count) { ... });  // true: publishes the current count first
//   for (IIncidentModel* incident : incidents) ...
//
// A subscriber may change the list. That change is published after all subscribers have received the one before, and before the call
// returns. So no subscriber sees an item removed before it was added.
//
// Don't change a list while walking it; walk a copy of Items() instead.
#pragma once

#include <algorithm>
#include <array>
#include <list>
#include <map>
#include <stdexcept>
#include <utility>
#include <vector>

#include "foundation/ReactiveProperty.h"

namespace foundation {

// The changes that both lists and dictionaries publish.
template <class Item>
class CollectionChanges {
 public:
  Observable<Item> ObserveAdd() const { return Observe(Change::Add); }
  Observable<Item> ObserveRemove() const { return Observe(Change::Remove); }
  Observable<Item> ObserveReplace() const { return Observe(Change::Replace); }
  Observable<int> ObserveCountChanged(bool notifyCurrentCount = false) const { return count_.Skip(notifyCurrentCount ? 0 : 1); }

 protected:
  enum class Change { Add, Remove, Replace, Move };

  Observable<Item> Observe(Change change) const {
    return Observable<Item>([&subscribers = subscribers_[static_cast<std::size_t>(change)]](IDisposer& owner, Observer<Item> next) {
      subscribers.Add(owner, std::move(next));
    });
  }

  // The count is that after the change.
  void Tell(Change change, const std::vector<Item>& items, std::size_t count) {
    for (const Item& item : items)
      untold_.push_back({item, static_cast<int>(count), subscribers_[static_cast<std::size_t>(change)].Begin()});
    while (!untold_.empty()) {
      if (auto* subscriber = Subscribers<Item>::Next(untold_.front().delivery)) {
        const Item told = untold_.front().item;  // a copy: a subscriber may change the list while it reads the item
        subscriber->Tell(told);
      } else {
        const int now = untold_.front().count;
        untold_.pop_front();
        count_.Set(now);
      }
    }
  }

 private:
  struct Untold {
    Item item;
    int count;
    SubscriberList::Delivery delivery;
  };
  std::list<Untold> untold_;
  mutable std::array<Subscribers<Item>, 4> subscribers_;  // by the kind of change
  ReactiveProperty<int> count_;
};

template <class T>
class ReactiveCollection : public CollectionChanges<T> {
  using Change = typename CollectionChanges<T>::Change;

 public:
  const std::vector<T>& Items() const { return items_; }
  auto begin() const { return items_.begin(); }
  auto end() const { return items_.end(); }
  int Count() const { return static_cast<int>(items_.size()); }
  const T& operator[](int index) const { return items_.at(static_cast<std::size_t>(index)); }
  bool Contains(const T& item) const { return std::find(begin(), end(), item) != end(); }

  void Add(T item) {
    items_.push_back(item);
    this->Tell(Change::Add, {std::move(item)}, items_.size());
  }
  // Returns false if the item is not in the list.
  bool Remove(const T& item) {
    const auto found = std::find(items_.begin(), items_.end(), item);
    if (found == items_.end()) return false;
    RemoveAt(static_cast<int>(found - items_.begin()));
    return true;
  }
  T RemoveAt(int index) {
    const auto place = At(index);
    T item = std::move(*place);
    items_.erase(place);
    this->Tell(Change::Remove, {item}, items_.size());
    return item;
  }
  void Replace(int index, T item) {
    *At(index) = item;
    this->Tell(Change::Replace, {std::move(item)}, items_.size());
  }
  // The other items keep their order.
  void Move(int from, int to) {
    const auto old = At(from), place = At(to);
    T item = *old;
    if (from < to)
      std::rotate(old, old + 1, place + 1);
    else
      std::rotate(place, old, old + 1);
    this->Tell(Change::Move, {std::move(item)}, items_.size());
  }
  void Clear() { this->Tell(Change::Remove, std::exchange(items_, {}), 0); }

  Observable<T> ObserveMove() const { return this->Observe(Change::Move); }
  // Whether any item fits the predicate: publishes on subscription and after each change of the count.
  template <class Predicate>
  Observable<bool> ObserveContains(Predicate predicate) const {
    return this->ObserveCountChanged(true).Select([this, predicate] { return std::any_of(begin(), end(), predicate); });
  }

 private:
  auto At(int index) {
    if (index < 0 || index >= Count()) throw std::out_of_range("The list has no such item");
    return items_.begin() + index;
  }

  std::vector<T> items_;
};

// Last in, first out.
template <class T>
class ReactiveStack : private ReactiveCollection<T> {
 public:
  using ReactiveCollection<T>::Count;
  using ReactiveCollection<T>::Contains;
  using ReactiveCollection<T>::ObserveAdd;
  using ReactiveCollection<T>::ObserveRemove;
  using ReactiveCollection<T>::ObserveCountChanged;
  using ReactiveCollection<T>::ObserveContains;
  auto begin() const { return this->Items().rbegin(); }  // from the top down
  auto end() const { return this->Items().rend(); }

  const T& Peek() const { return (*this)[Count() - 1]; }
  void Push(T item) { this->Add(std::move(item)); }
  T Pop() { return this->RemoveAt(Count() - 1); }
};

// First in, first out.
template <class T>
class ReactiveQueue : private ReactiveCollection<T> {
 public:
  using ReactiveCollection<T>::begin;
  using ReactiveCollection<T>::end;
  using ReactiveCollection<T>::Count;
  using ReactiveCollection<T>::Contains;
  using ReactiveCollection<T>::ObserveAdd;
  using ReactiveCollection<T>::ObserveRemove;
  using ReactiveCollection<T>::ObserveCountChanged;
  using ReactiveCollection<T>::ObserveContains;

  const T& Peek() const { return (*this)[0]; }
  void Enqueue(T item) { this->Add(std::move(item)); }
  T Dequeue() { return this->RemoveAt(0); }
};

template <class Key, class Value>
class ReactiveDictionary : public CollectionChanges<std::pair<Key, Value>> {
  using Change = typename CollectionChanges<std::pair<Key, Value>>::Change;

 public:
  const std::map<Key, Value>& Items() const { return items_; }
  auto begin() const { return items_.begin(); }
  auto end() const { return items_.end(); }
  int Count() const { return static_cast<int>(items_.size()); }
  // Null if the key is absent.
  const Value* Find(const Key& key) const {
    const auto found = items_.find(key);
    return found == items_.end() ? nullptr : &found->second;
  }

  void Set(const Key& key, Value value) {
    const bool added = items_.insert_or_assign(key, value).second;
    this->Tell(added ? Change::Add : Change::Replace, {{key, std::move(value)}}, items_.size());
  }
  bool Remove(const Key& key) {
    auto node = items_.extract(key);
    if (node.empty()) return false;
    this->Tell(Change::Remove, {{node.key(), std::move(node.mapped())}}, items_.size());
    return true;
  }

 private:
  std::map<Key, Value> items_;
};

}  // namespace foundation
