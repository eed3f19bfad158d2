// The events that nobody has got yet: the newest 500, in the order in which they happened.
//
// They are kept in memory. A file, with a line for each, follows at most a second later, and before the game leaves; a thread of its own
// reads and writes it.
#pragma once

#include <deque>
#include <filesystem>
#include <memory>
#include <string>

#include "analytics/records/DataPlatformConfig.h"
#include "analytics/records/EventDto.h"
#include "engine/base/DataFolder.h"
#include "engine/program/PreferenceStore.h"
#include "foundation/ContextParts.h"
#include "foundation/Scheduler.h"
#include "foundation/Worker.h"

namespace analytics {

class EventCache final : public foundation::Implements<foundation::IDisposable> {
 public:
  using Event = std::shared_ptr<const EventDto>;
  static constexpr std::size_t MostEvents = 500;

  EventCache(const engine::DataFolder& folder, const DataPlatformConfig& config, engine::PreferenceStore& preferences,
             foundation::IDispatcher& dispatcher, foundation::IUnscaledScheduler& scheduler, foundation::ILogger& logger,
             foundation::IDisposer& disposer);

  const std::deque<Event>& Events() const { return events_; }
  void Add(EventDto event);
  // By its id. What has left meanwhile stays away.
  void Replace(EventDto event);
  void Delete(const std::string& eventId);
  void Dispose() override { Flush(); }

 private:
  void PutBefore(std::deque<Event> older);
  void WriteSoon();
  void Write();
  void Flush();

  const std::filesystem::path file_;
  engine::PreferenceStore& preferences_;
  foundation::IUnscaledScheduler& scheduler_;
  foundation::ILogger& logger_;
  foundation::IDisposer& disposer_;
  std::deque<Event> events_;
  bool isRead_ = false;     // what the file held; nothing is written before
  bool isChanged_ = false;  // the file lacks something
  bool isScheduled_ = false;
  foundation::Worker worker_;
};

}  // namespace analytics
