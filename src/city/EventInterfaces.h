// Which event city there is.
#pragma once

#include <string>

#include "city/Types.h"
#include "foundation/Forward.h"
#include "foundation/Ref.h"
#include "foundation/Time.h"

namespace city {

class IEventCityMetaPersistence {
 public:
  virtual ~IEventCityMetaPersistence() = default;
  virtual EventTheme Theme() const = 0;
  virtual foundation::DateTime EndAtUtc() const = 0;
};

class IEventCityPersistence {
 public:
  virtual ~IEventCityPersistence() = default;
  virtual IEventCityMetaPersistence& MetaPersistence() = 0;
  virtual const foundation::ReactiveProperty<bool>& HasStartedEvent() const = 0;  // the player has joined
};

// Every event city that the savegame knows, by the id that the server gave it.
class IEventCityPersistencePool {
 public:
  virtual ~IEventCityPersistencePool() = default;
  virtual foundation::ReactiveProperty<std::string>& CurrentEventCityId() = 0;  // empty when there is none
  virtual IEventCityPersistence* GetEventCityById(const std::string& eventId) = 0;
  // The current one. Null when there is none, and when nothing is left of it but its id.
  virtual IEventCityPersistence* GetCurrentEventCity() = 0;
};

}  // namespace city
