// A reference to something that may end earlier than whoever remembers it: empty from the moment the thing ends.
//
//   ReactiveProperty<Ref<IIncidentModel>> incident;
//   if (IIncidentModel* current = incident.Value().Get()) current->Complete();
#pragma once

#include <concepts>
#include <memory>

#include "foundation/Disposer.h"

namespace foundation {

template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(T& thing, const IDisposer& itsOwner) : thing_(&thing), life_(itsOwner.Life()) {}
  // A thing that is its own owner, as incidents are, needs no second argument.
  Ref(T& thing)  // NOLINT(google-explicit-constructor): passes like a plain reference
      requires std::derived_from<T, IDisposer> : Ref(thing, thing) {}
  template <class Derived>
  requires(std::derived_from<Derived, T> && !std::same_as<Derived, T>)
      Ref(const Ref<Derived>& other)  // NOLINT(google-explicit-constructor)
      : thing_(other.thing_), life_(other.life_) {}

  T* Get() const { return life_ && *life_ ? thing_ : nullptr; }
  T* operator->() const { return Get(); }
  explicit operator bool() const { return Get() != nullptr; }

  // Which thing it was, ended or not: a property that is emptied after the thing's end still tells its subscribers.
  bool operator==(const Ref& other) const { return life_ == other.life_ && thing_ == other.thing_; }

 private:
  template <class>
  friend class Ref;
  T* thing_ = nullptr;
  std::shared_ptr<const bool> life_;
};

}  // namespace foundation
