// Values that are made on first use and then kept.
//
//   LazyDictionary<CityId, CityTables> tables{[this](CityId city) { return Load(city); }};
//   tables[CityId::DesertCity].Cost(3);
#pragma once

#include <functional>
#include <map>
#include <optional>
#include <utility>

namespace foundation {

template <class T>
class Lazy {
 public:
  explicit Lazy(std::function<T()> make) : make_(std::move(make)) {}
  // If making fails, the next call tries again.
  T& Value() {
    if (!value_) value_.emplace(make_());
    return *value_;
  }

 private:
  std::function<T()> make_;
  std::optional<T> value_;
};

template <class Key, class T>
class LazyDictionary {
 public:
  explicit LazyDictionary(std::function<T(const Key&)> make) : make_(std::move(make)) {}

  T& operator[](const Key& key) {
    if (const auto found = values_.find(key); found != values_.end()) return found->second;
    T value = make_(key);  // make_ may ask for other keys
    return values_.insert_or_assign(key, std::move(value)).first->second;
  }
  bool HasResolved(const Key& key) const { return values_.count(key) > 0; }
  bool Remove(const Key& key) { return values_.erase(key) > 0; }
  const std::map<Key, T>& Values() const { return values_; }  // those made so far

 private:
  std::function<T(const Key&)> make_;
  std::map<Key, T> values_;
};

}  // namespace foundation
