// What the other folders ask of the services: what the calendar has announced, and the right time.
#pragma once

#include <optional>
#include <set>
#include <string>

#include "foundation/Forward.h"
#include "foundation/Promise.h"
#include "foundation/Time.h"

namespace backend {

// Something that the calendar announces. How it looks in the game is up to its kind.
template <class TAppearance>
struct RemoteEvent {
  std::string ServerId;
  int Version = 0;  // rises whenever somebody edits it
  foundation::DateTime AnnouncedAt, StartAt, EndAt;
  TAppearance Appearance;
};

// What somebody who keeps events of a kind has to do to agree with the calendar.
template <class TAppearance>
struct RemoteEventSyncEvent {
  std::string ServerId;
  std::optional<RemoteEvent<TAppearance>> Event;  // to create or update; none: to delete
};

// The events that he keeps.
class ISyncedRepositoryStateProvider {
 public:
  virtual ~ISyncedRepositoryStateProvider() = default;
  virtual std::set<std::string> ExistingIds() const = 0;
  virtual std::optional<int> GetVersionById(const std::string& serverId) const = 0;
};

// The events of one kind. The last answer counts until the next one, also when the game starts without a connection.
template <class TAppearance>
class IVorrelService {
 public:
  virtual ~IVorrelService() = default;
  virtual const foundation::ReactiveDictionary<std::string, RemoteEvent<TAppearance>>& RemoteEvents() const = 0;  // by server id
  // False until a calendar is known, and while a long one still arrives: what is missing then may be running.
  virtual bool IsComplete() const = 0;
  // First what has changed since the repository last heard of it, then every change as it comes.
  virtual foundation::Observable<RemoteEventSyncEvent<TAppearance>> ObserveRemoteEventsSynchronization(
      const ISyncedRepositoryStateProvider& repository) = 0;
};

// Reads how an event of one kind looks from what the calendar says. Bind one for each kind.
template <class TAppearanceDto, class TAppearance>
class IAppearanceFactory {
 public:
  virtual ~IAppearanceFactory() = default;
  virtual foundation::Promise<TAppearance> TryCreate(const TAppearanceDto& dto) = 0;  // rejected: the event is left out
};

// The time that the services agree on, whatever the clock of the device says. In the year 1 until somebody has answered.
class IServerTimeProvider {
 public:
  virtual ~IServerTimeProvider() = default;
  virtual const foundation::ReactiveProperty<foundation::DateTime>& NowUtc() const = 0;
};

// Sets that time, for trying things out.
class ICheatServerTimeUpdater {
 public:
  virtual ~ICheatServerTimeUpdater() = default;
  virtual bool BlockServerConnection() const = 0;
  virtual void SetBlockServerConnection(bool block) = 0;  // blocked, the clock goes on by itself
  virtual void SetNow(foundation::DateTime now) = 0;      // and blocks it
  virtual bool VerboseLogging() const = 0;
  virtual void SetVerboseLogging(bool isVerbose) = 0;  // whether good answers go to the log, too
};

// Whether the services can be reached. All clients ask here.
class IConnectionProvider {
 public:
  virtual ~IConnectionProvider() = default;
  virtual const foundation::ReactiveProperty<bool>& IsConnected() const = 0;
};

// This game on this device, as the services know it.
class IDunmereInstallationService {
 public:
  virtual ~IDunmereInstallationService() = default;
  virtual const foundation::ReactiveProperty<bool>& IsInstalled() const = 0;
  virtual const foundation::ReactiveProperty<std::string>& VelmoraId() const = 0;  // the player; empty until it is installed
  virtual foundation::Promise<> Install() = 0;
  virtual void OverrideVelmoraId(const std::string& id) = 0;
};

}  // namespace backend
