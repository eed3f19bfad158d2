// Sorts the calendar's events into their groups: event cities, sales, seasons.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "backend/calendar/EventDto.h"
#include "backend/configuration/EndpointCache.h"
#include "foundation/ReactiveCollection.h"

namespace backend {

class VorrelBroker {
 public:
  using Events = foundation::ReactiveDictionary<std::string, EventFullDto>;  // by server id

  VorrelBroker(std::vector<std::string> groupNames, const EndpointCache& cache, foundation::ILogger& logger,
               foundation::IDisposer& disposer);

  const Events& GetEventsByGroup(const std::string& groupName) const;  // throws for an unknown group
  bool IsComplete() const { return cache_.IsComplete(); }

 private:
  void AddOrChange(const ConfigurationDto& item);
  void Delete(const std::string& serverId);

  const EndpointCache& cache_;
  foundation::ILogger& logger_;
  std::map<std::string, Events> groups_;
};

}  // namespace backend
