// A reference to an object that may end before the reference does. It is null from the moment the object ends.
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
  // An object that is its own owner, such as an incident, needs no second argument.
  Ref(T& thing)  // NOLINT(google-explicit-constructor): passes like a plain reference
      requires std::derived_from<T, IDisposer> : Ref(thing, thing) {}
  template <class Derived>
  requires(std::derived_from<Derived, T> && !std::same_as<Derived, T>)
      Ref(const Ref<Derived>& other)  // NOLINT(google-explicit-constructor)
      : thing_(other.thing_), life_(other.life_) {}

  T* Get() const { return life_ && *life_ ? thing_ : nullptr; }
  T* operator->() const { return Get(); }
  explicit operator bool() const { return Get() != nullptr; }

  // Compares the objects, ended or not. So a property that is emptied after its object's end still notifies its subscribers.
  bool operator==(const Ref& other) const { return life_ == other.life_ && thing_ == other.thing_; }

 private:
  template <class>
  friend class Ref;
  T* thing_ = nullptr;
  std::shared_ptr<const bool> life_;
};

}  // namespace foundation
