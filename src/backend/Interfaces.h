// Interfaces of the services for the other folders: the calendar's events, the right time, and this device's registration.
#pragma once

#include <optional>
#include <set>
#include <string>

#include "foundation/Forward.h"
#include "foundation/Promise.h"
#include "foundation/Time.h"

namespace backend {

// An event of the calendar. Its kind defines the appearance.
template <class TAppearance>
struct RemoteEvent {
  std::string ServerId;
  int Version = 0;  // rises with each change
  foundation::DateTime AnnouncedAt, StartAt, EndAt;
  TAppearance Appearance;
};

// A change that a repository must make to match the calendar.
template <class TAppearance>
struct RemoteEventSyncEvent {
  std::string ServerId;
  std::optional<RemoteEvent<TAppearance>> Event;  // to create or update; empty to delete
};

// The events that the repository has stored.
class ISyncedRepositoryStateProvider {
 public:
  virtual ~ISyncedRepositoryStateProvider() = default;
  virtual std::set<std::string> ExistingIds() const = 0;
  virtual std::optional<int> GetVersionById(const std::string& serverId) const = 0;
};

// The events of one kind. The last response stays valid until the next one, even if the game starts without a connection.
template <class TAppearance>
class IVorrelService {
 public:
  virtual ~IVorrelService() = default;
  virtual const foundation::ReactiveDictionary<std::string, RemoteEvent<TAppearance>>& RemoteEvents() const = 0;  // by server id
  // False without a calendar, and while a long one is still being published: a missing event may be running then.
  virtual bool IsComplete() const = 0;
  // Publishes the differences to the repository first, then every later change.
  virtual foundation::Observable<RemoteEventSyncEvent<TAppearance>> ObserveRemoteEventsSynchronization(
      const ISyncedRepositoryStateProvider& repository) = 0;
};

// Reads the appearance of one kind of event from the calendar's data. Bind one for each kind.
template <class TAppearanceDto, class TAppearance>
class IAppearanceFactory {
 public:
  virtual ~IAppearanceFactory() = default;
  virtual foundation::Promise<TAppearance> TryCreate(const TAppearanceDto& dto) = 0;  // if rejected, the event is left out
};

// The services' time, independent of the device's clock. In the year 1 until a service has answered for the first time.
class IServerTimeProvider {
 public:
  virtual ~IServerTimeProvider() = default;
  virtual const foundation::ReactiveProperty<foundation::DateTime>& NowUtc() const = 0;
};

// For developers: sets the server time.
class ICheatServerTimeUpdater {
 public:
  virtual ~ICheatServerTimeUpdater() = default;
  virtual bool BlockServerConnection() const = 0;
  virtual void SetBlockServerConnection(bool block) = 0;  // the clock continues by itself
  virtual void SetNow(foundation::DateTime now) = 0;      // also blocks the connection
  virtual bool VerboseLogging() const = 0;
  virtual void SetVerboseLogging(bool isVerbose) = 0;  // also logs successful requests
};

// True while the services can be reached. All clients check it.
class IConnectionProvider {
 public:
  virtual ~IConnectionProvider() = default;
  virtual const foundation::ReactiveProperty<bool>& IsConnected() const = 0;
};

// The registration of this device at the services.
class IDunmereInstallationService {
 public:
  virtual ~IDunmereInstallationService() = default;
  virtual const foundation::ReactiveProperty<bool>& IsInstalled() const = 0;
  virtual const foundation::ReactiveProperty<std::string>& VelmoraId() const = 0;  // the player's id; empty until then
  virtual foundation::Promise<> Install() = 0;
  virtual void OverrideVelmoraId(const std::string& id) = 0;
};

}  // namespace backend
