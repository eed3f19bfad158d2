// Common operations on streams.
//
//   CombineUsingAnd(unlocked, affordable).Subscribe(disposer, [this](bool can) { button_.SetInteractable(can); });
#pragma once

#include <algorithm>
#include <numeric>
#include <optional>
#include <vector>

#include "foundation/Observable.h"
#include "foundation/ReactiveCollection.h"
#include "foundation/Time.h"

namespace foundation {

inline Observable<Unit> IfTrue(const IObservable<bool>& source) {
  return source.Where([](bool value) { return value; }).AsUnit();
}
inline Observable<Unit> IfFalse(const IObservable<bool>& source) {
  return source.Where([](bool value) { return !value; }).AsUnit();
}
inline Observable<bool> Negate(const IObservable<bool>& source) {
  return source.Select([](bool value) { return !value; });
}
// Publishes when the value changes from false to true; never for the first value.
inline Observable<Unit> IfSwitchedToTrue(const IObservable<bool>& source) {
  return source.Pairwise().Where([](bool before, bool now) { return !before && now; }).AsUnit();
}

// True while all sources are. Publishes nothing until each source has a value, nor for an empty list.
inline Observable<bool> CombineUsingAnd(std::vector<Observable<bool>> sources) {
  return CombineLatest(std::move(sources)).Select([](const std::vector<bool>& all) {
    return std::find(all.begin(), all.end(), false) == all.end();
  });
}
inline Observable<bool> CombineUsingOr(std::vector<Observable<bool>> sources) {
  return CombineLatest(std::move(sources)).Select([](const std::vector<bool>& all) {
    return std::find(all.begin(), all.end(), true) != all.end();
  });
}
template <Stream... More>
Observable<bool> CombineUsingAnd(const IObservable<bool>& first, const More&... more) {
  return CombineUsingAnd(std::vector<Observable<bool>>{first, more...});
}
template <Stream... More>
Observable<bool> CombineUsingOr(const IObservable<bool>& first, const More&... more) {
  return CombineUsingOr(std::vector<Observable<bool>>{first, more...});
}
// A sum beyond the range of int becomes the nearest int.
inline Observable<int> CombineToSum(std::vector<Observable<int>> sources) {
  return CombineLatest(std::move(sources)).Select([](const std::vector<int>& all) {
    return ToInt(std::accumulate(all.begin(), all.end(), 0.0));
  });
}

// Publishes the value if changed(previous, current) is true; never for the first value.
template <class T, class Condition>
Observable<T> RegisterChange(const IObservable<T>& source, Condition changed) {
  return source.Pairwise().Where(changed).Select([](const T&, const T& now) { return now; });
}
template <class T>
Observable<T> RegisterIncrease(const IObservable<T>& source) {
  return RegisterChange(source, [](const T& before, const T& now) { return now > before; });
}

template <class T>
Observable<T> ConcatOptionals(const IObservable<std::optional<T>>& source) {
  return source.Where([](const std::optional<T>& value) { return value.has_value(); }).Select([](const std::optional<T>& value) {
    return *value;
  });
}

// Publishes on subscription, when the list changes, and when the selected stream of any item publishes.
template <class T, class Selector>
Observable<Unit> GetAllChangesOfProperties(const ReactiveCollection<T>& collection, Selector selector) {
  const Observable<T> rearranged = collection.ObserveReplace().Merge(collection.ObserveMove());
  return collection.ObserveCountChanged(true).AsUnit().Merge(rearranged.AsUnit()).SelectLatest([&collection, selector] {
    if (collection.Count() == 0) return Observable<Unit>::Return({});
    std::vector<Observable<Unit>> changes;
    for (const T& item : collection) changes.push_back(selector(item).AsUnit());
    return CombineLatest(std::move(changes)).AsUnit();
  });
}

}  // namespace foundation
