// Lists that tell of every change. Who only reads gets them as const&. A change is made first, then told.
//
//   ReactiveCollection<IIncidentModel*> incidents;
//   incidents.ObserveAdd().Subscribe(disposer, [](IIncidentModel* incident) { ... });
//   incidents.ObserveCountChanged(true).Subscribe(disposer, [](int count) { ... });  // true: the current count first
//   for (IIncidentModel* incident : incidents) ...
//
// Don't change a list while walking it; walk a copy of Items() instead.
#pragma once

#include <algorithm>
#include <map>
#include <stdexcept>
#include <utility>
#include <vector>

#include "foundation/ReactiveProperty.h"
#include "foundation/Subject.h"

namespace foundation {

template <class T>
class ReactiveCollection {
 public:
  const std::vector<T>& Items() const { return items_; }
  auto begin() const { return items_.begin(); }
  auto end() const { return items_.end(); }
  int Count() const { return static_cast<int>(items_.size()); }
  const T& operator[](int index) const { return items_.at(static_cast<std::size_t>(index)); }
  bool Contains(const T& item) const { return std::find(begin(), end(), item) != end(); }

  void Add(T item) {
    items_.push_back(item);
    added_.Publish(item);
    count_.Set(Count());
  }
  // Nothing happens when the item is not in the list.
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
    removed_.Publish(item);
    count_.Set(Count());
    return item;
  }
  void Replace(int index, T item) {
    *At(index) = item;
    replaced_.Publish(item);
  }
  // The other items keep their order.
  void Move(int from, int to) {
    const auto old = At(from), place = At(to);
    const T item = *old;
    if (from < to)
      std::rotate(old, old + 1, place + 1);
    else
      std::rotate(place, old, old + 1);
    moved_.Publish(item);
  }
  void Clear() {
    if (items_.empty()) return;
    const std::vector<T> old = std::exchange(items_, {});
    for (const T& item : old) removed_.Publish(item);
    count_.Set(Count());
  }

  const IObservable<T>& ObserveAdd() const { return added_; }
  const IObservable<T>& ObserveRemove() const { return removed_; }
  const IObservable<T>& ObserveReplace() const { return replaced_; }
  const IObservable<T>& ObserveMove() const { return moved_; }
  Observable<int> ObserveCountChanged(bool notifyCurrentCount = false) const { return count_.Skip(notifyCurrentCount ? 0 : 1); }
  // Whether an item fits: the answer now and after each change of the count.
  template <class Predicate>
  Observable<bool> ObserveContains(Predicate predicate) const {
    return ObserveCountChanged(true).Select([this, predicate] { return std::any_of(begin(), end(), predicate); });
  }

 private:
  auto At(int index) {
    if (index < 0 || index >= Count()) throw std::out_of_range("The list has no such item");
    return items_.begin() + index;
  }

  std::vector<T> items_;
  Subject<T> added_, removed_, replaced_, moved_;
  ReactiveProperty<int> count_;
};

// The last one in is the first one out.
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

// The first one in is the first one out.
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
class ReactiveDictionary {
 public:
  using Entry = std::pair<Key, Value>;

  const std::map<Key, Value>& Items() const { return items_; }
  auto begin() const { return items_.begin(); }
  auto end() const { return items_.end(); }
  int Count() const { return static_cast<int>(items_.size()); }
  // Null when the key is absent.
  const Value* Find(const Key& key) const {
    const auto found = items_.find(key);
    return found == items_.end() ? nullptr : &found->second;
  }

  void Set(const Key& key, Value value) {
    const bool added = items_.insert_or_assign(key, value).second;
    (added ? added_ : replaced_).Publish({key, std::move(value)});
    if (added) count_.Set(Count());
  }
  bool Remove(const Key& key) {
    auto node = items_.extract(key);
    if (node.empty()) return false;
    removed_.Publish({node.key(), std::move(node.mapped())});
    count_.Set(Count());
    return true;
  }

  const IObservable<Entry>& ObserveAdd() const { return added_; }
  const IObservable<Entry>& ObserveReplace() const { return replaced_; }
  const IObservable<Entry>& ObserveRemove() const { return removed_; }
  Observable<int> ObserveCountChanged(bool notifyCurrentCount = false) const { return count_.Skip(notifyCurrentCount ? 0 : 1); }

 private:
  std::map<Key, Value> items_;
  Subject<Entry> added_, replaced_, removed_;
  ReactiveProperty<int> count_;
};

}  // namespace foundation
