// Remembers which keys have occurred, in a stored list. Each key has a flag that callers can subscribe to.
//
//   OccurredKeys<OccursOncePerEventKey> offers(record.Keys);
//   if (!offers.HasOccurred(key).Value()) ...
#pragma once

#include <algorithm>
#include <map>
#include <vector>

#include "foundation/ReactiveProperty.h"

namespace foundation {

template <class Key>
class OccurredKeys {
 public:
  explicit OccurredKeys(std::vector<Key>& stored) : stored_(stored) {}

  const ReactiveProperty<bool>& HasOccurred(Key key) { return Flag(key); }

  void SetOccurred(Key key, bool occurred) {
    if (!occurred) {
      std::erase(stored_, key);
    } else if (!IsStored(key)) {
      stored_.push_back(key);
    }
    Flag(key).Set(occurred);
  }

  void Reset() {
    stored_.clear();
    for (auto& [key, flag] : flags_) flag.Set(false);
  }

 private:
  bool IsStored(Key key) const { return std::ranges::find(stored_, key) != stored_.end(); }
  ReactiveProperty<bool>& Flag(Key key) { return flags_.try_emplace(key, IsStored(key)).first->second; }

  std::vector<Key>& stored_;
  std::map<Key, ReactiveProperty<bool>> flags_;
};

}  // namespace foundation
