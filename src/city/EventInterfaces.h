// The event cities of the savegame.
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
  virtual const foundation::ReactiveProperty<bool>& HasStartedEvent() const = 0;  // true once the player has joined
};

// All event cities in the savegame, by the id from the server.
class IEventCityPersistencePool {
 public:
  virtual ~IEventCityPersistencePool() = default;
  virtual foundation::ReactiveProperty<std::string>& CurrentEventCityId() = 0;  // empty if there is no event
  virtual IEventCityPersistence* GetEventCityById(const std::string& eventId) = 0;
  // Null if there is no event, or if the savegame has only its id.
  virtual IEventCityPersistence* GetCurrentEventCity() = 0;
};

}  // namespace city
