#include "backend/calendar/VorrelBroker.h"

#include <stdexcept>

#include "foundation/json/RecordJson.h"

namespace backend {

VorrelBroker::VorrelBroker(std::vector<std::string> groupNames, const EndpointCache& cache, foundation::ILogger& logger,
                           foundation::IDisposer& disposer)
    : cache_(cache), logger_(logger) {
  for (const std::string& name : groupNames) groups_[name];
  const auto& items = cache.Configurations();
  for (const auto& [id, item] : items) AddOrChange(*item);
  const auto addOrChange = [this](const std::string&, const Configuration& item) { AddOrChange(*item); };
  items.ObserveAdd().Subscribe(disposer, addOrChange);
  items.ObserveReplace().Subscribe(disposer, addOrChange);
  items.ObserveRemove().Subscribe(disposer, [this](const std::string& id, const Configuration&) { Delete(id); });
}

const VorrelBroker::Events& VorrelBroker::GetEventsByGroup(const std::string& groupName) const {
  const auto group = groups_.find(groupName);
  if (group == groups_.end()) throw std::invalid_argument("Invalid group name '" + groupName + "'");
  return group->second;
}

// An unreadable event is logged, and its previous version stays.
void VorrelBroker::AddOrChange(const ConfigurationDto& item) {
  EventFullDto event{item.Id, item.Version, {}};
  try {
    foundation::FromJson(item.Content, event.Event);
  } catch (const foundation::RecordError&) {
    logger_.Error(std::current_exception(), "Unable to create Event from DTO {} version {}", item.Id, item.Version);
    return;
  }
  const std::string& groupName = event.Event.GroupName;
  for (auto& [name, events] : groups_)
    if (name != groupName) events.Remove(item.Id);  // the event may have moved to another group
  const auto group = groups_.find(groupName);
  if (group == groups_.end())
    logger_.Error("Group name could not be found while adding/changing event '{}'", item.Id);
  else
    group->second.Set(item.Id, event);
}

void VorrelBroker::Delete(const std::string& serverId) {
  bool existed = false;
  for (auto& [name, events] : groups_) existed |= events.Remove(serverId);
  if (!existed) logger_.Error("Event '{}' was deleted but does not exist", serverId);
}

}  // namespace backend
