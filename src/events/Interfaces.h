// What the other folders ask of live events.
#pragma once

#include <string>

#include "events/Types.h"

namespace foundation {
template <class T>
class ReactiveProperty;
}

namespace events {

class IEventCityMetaPersistence {
 public:
  virtual ~IEventCityMetaPersistence() = default;
  virtual EventTheme Theme() const = 0;
};

class IEventCityPersistence {
 public:
  virtual ~IEventCityPersistence() = default;
  virtual IEventCityMetaPersistence& MetaPersistence() = 0;
};

// Every event city that the savegame knows, by the id that the server gave it.
class IEventCityPersistencePool {
 public:
  virtual ~IEventCityPersistencePool() = default;
  virtual foundation::ReactiveProperty<std::string>& CurrentEventCityId() = 0;  // empty when there is none
  virtual IEventCityPersistence* GetEventCityById(const std::string& eventId) = 0;
};

class ISeasonPassModel {
 public:
  virtual ~ISeasonPassModel() = default;
  virtual const foundation::ReactiveProperty<bool>& IsPremium() const = 0;
};

class ICurrentSeasonPassProvider {
 public:
  virtual ~ICurrentSeasonPassProvider() = default;
  virtual const foundation::ReactiveProperty<ISeasonPassModel*>& Current() const = 0;  // null when there is none
};

class ISeasonPassStateProvider {
 public:
  virtual ~ISeasonPassStateProvider() = default;
  virtual const foundation::ReactiveProperty<SeasonPassState>& SeasonState() const = 0;
};

class ISeasonPassData {
 public:
  virtual ~ISeasonPassData() = default;
  virtual int GetSeasonPointsForFireEmergency(int level) const = 0;  // throws std::out_of_range
};

}  // namespace events
