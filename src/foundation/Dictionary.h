// A small dictionary for stored records. It keeps the order in which keys were added. An entry stays at its place in memory until it is
// erased, so models can refer to it. Lookups search through all keys, so don't store thousands.
//
//   Dictionary<CityId, CitySavegame> cities;
//   CitySavegame& capital = cities[CityId::CapitalCity];  // added if it is missing
#pragma once

#include <algorithm>
#include <initializer_list>
#include <list>
#include <stdexcept>
#include <utility>

namespace foundation {

template <typename Key, typename Value>
class Dictionary {
 public:
  using Entry = std::pair<const Key, Value>;

  Dictionary() = default;
  Dictionary(std::initializer_list<Entry> entries) {
    for (const auto& [key, value] : entries) (*this)[key] = value;
  }
  Dictionary(const Dictionary&) = default;
  Dictionary(Dictionary&&) noexcept = default;
  Dictionary& operator=(Dictionary other) {
    entries_.swap(other.entries_);
    return *this;
  }

  auto begin() { return entries_.begin(); }
  auto begin() const { return entries_.begin(); }
  auto end() { return entries_.end(); }
  auto end() const { return entries_.end(); }
  std::size_t size() const { return entries_.size(); }
  bool empty() const { return entries_.empty(); }

  auto find(const Key& key) { return std::ranges::find(entries_, key, &Entry::first); }
  auto find(const Key& key) const { return std::ranges::find(entries_, key, &Entry::first); }
  bool contains(const Key& key) const { return find(key) != end(); }

  Value& at(const Key& key) { return const_cast<Value&>(std::as_const(*this).at(key)); }
  const Value& at(const Key& key) const {
    const auto entry = find(key);
    if (entry == end()) throw std::out_of_range("Dictionary: no such key");
    return entry->second;
  }

  // Adds an empty value at the end if the key is missing.
  Value& operator[](const Key& key) {
    const auto entry = find(key);
    return entry != end() ? entry->second : entries_.emplace_back(key, Value{}).second;
  }
  void erase(const Key& key) {
    if (const auto entry = find(key); entry != end()) entries_.erase(entry);
  }
  // Takes an entry out, if there is one. It stays at its place in memory as long as the caller keeps the returned list.
  std::list<Entry> extract(const Key& key) {
    std::list<Entry> taken;
    if (const auto entry = find(key); entry != end()) taken.splice(taken.end(), entries_, entry);
    return taken;
  }
  void clear() { entries_.clear(); }

 private:
  std::list<Entry> entries_;
};

}  // namespace foundation
