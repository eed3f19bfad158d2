// The events of one group, with their appearance in the game.
#pragma once

#include <string>
#include <vector>

#include "backend/Interfaces.h"
#include "backend/calendar/VorrelBroker.h"
#include "foundation/Context.h"
#include "foundation/json/RecordJson.h"

namespace backend {

template <class TAppearanceDto, class TAppearance>
class VorrelService final : public foundation::Implements<IVorrelService<TAppearance>> {
  using Event = RemoteEvent<TAppearance>;
  using SyncEvent = RemoteEventSyncEvent<TAppearance>;
  using Events = foundation::ReactiveDictionary<std::string, Event>;

 public:
  VorrelService(std::string groupName, const VorrelBroker& broker, IAppearanceFactory<TAppearanceDto, TAppearance>& appearances,
                foundation::ILogger& logger, foundation::IDisposer& disposer)
      : broker_(broker), appearances_(appearances), logger_(logger), disposer_(disposer) {
    const VorrelBroker::Events& events = broker.GetEventsByGroup(groupName);
    for (const auto& [id, event] : events) Create(event);
    const auto create = [this](const std::string&, const EventFullDto& event) { Create(event); };
    events.ObserveAdd().Subscribe(disposer, create);
    events.ObserveReplace().Subscribe(disposer, create);
    events.ObserveRemove().Subscribe(disposer, [this](const std::string& id, const EventFullDto&) { remoteEvents_.Remove(id); });
  }

  const Events& RemoteEvents() const override { return remoteEvents_; }
  bool IsComplete() const override { return broker_.IsComplete(); }

  foundation::Observable<SyncEvent> ObserveRemoteEventsSynchronization(const ISyncedRepositoryStateProvider& repository) override {
    return foundation::Observable<SyncEvent>(
        [this, initial = remoteEvents_.Items(), &repository](foundation::IDisposer& owner, foundation::Observer<SyncEvent> observer) {
          const auto next = std::make_shared<foundation::Observer<SyncEvent>>(std::move(observer));
          for (const SyncEvent& change : Differences(initial, repository)) {
            if (owner.IsDisposed()) return;
            next->Tell(change);
          }
          const auto update = [next](const std::string& id, const Event& event) { next->Tell({id, event}); };
          remoteEvents_.ObserveAdd().Subscribe(owner, update);
          remoteEvents_.ObserveReplace().Subscribe(owner, update);
          remoteEvents_.ObserveRemove().Subscribe(owner, [next](const std::string& id, const Event&) { next->Tell({id, {}}); });
        });
  }

 private:
  // An invalid event is logged, and its previous version stays.
  void Create(const EventFullDto& full) {
    using Appearance = foundation::Promise<TAppearance>;
    const EventDto& event = full.Event;
    Appearance::Create([&](const foundation::Resolver<TAppearance>& result) {
      Validate(event);
      TAppearanceDto dto;
      foundation::FromJson(event.Appearance, dto);
      appearances_.TryCreate(dto).PassTo(disposer_, result);
    })
        .Then(
            disposer_,
            [this, id = full.ServerId, version = full.Version, announced = event.AnnouncedAt.Time(), start = event.StartAt.Time(),
             end = event.EndAt.Time()](const TAppearance& appearance) {
              remoteEvents_.Set(id, {id, version, announced, start, end, appearance});
            },
            [this, id = full.ServerId](const std::exception_ptr& error) {
              logger_.Error(error, "Could not parse and create remote event {}", id);
            });
  }

  static std::vector<SyncEvent> Differences(const std::map<std::string, Event>& events, const ISyncedRepositoryStateProvider& repository) {
    std::vector<SyncEvent> changes;
    for (const auto& [id, event] : events)
      if (const std::optional<int> known = repository.GetVersionById(id); !known || *known < event.Version) changes.push_back({id, event});
    for (const std::string& id : repository.ExistingIds())
      if (!events.contains(id)) changes.push_back({id, {}});
    return changes;
  }

  const VorrelBroker& broker_;
  IAppearanceFactory<TAppearanceDto, TAppearance>& appearances_;
  foundation::ILogger& logger_;
  foundation::IDisposer& disposer_;
  Events remoteEvents_;
};

}  // namespace backend
