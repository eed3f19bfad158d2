// The events that the server hasn't received yet: the newest 500, oldest first.
//
// The events are kept in memory and written to a file, one a line, within a second and before the game pauses or ends. A thread of its own
// reads and writes the file.
#pragma once

#include <deque>
#include <filesystem>
#include <memory>
#include <string>

#include "analytics/records/DataPlatformConfig.h"
#include "analytics/records/EventDto.h"
#include "engine/base/DataFolder.h"
#include "foundation/ContextParts.h"
#include "foundation/Scheduler.h"
#include "foundation/Worker.h"

namespace analytics {

class EventCache final : public foundation::Implements<foundation::IDisposable> {
 public:
  using Event = std::shared_ptr<const EventDto>;
  static constexpr std::size_t MostEvents = 500;

  EventCache(const engine::DataFolder& folder, const DataPlatformConfig& config, foundation::IDispatcher& dispatcher,
             foundation::IUnscaledScheduler& scheduler, foundation::ILogger& logger, foundation::IDisposer& disposer);

  const std::deque<Event>& Events() const { return events_; }
  void Add(EventDto event);
  // Does nothing if the event has been deleted.
  void Replace(EventDto event);
  void Delete(const std::string& eventId);
  void Dispose() override { Flush(); }

 private:
  void PutBefore(std::deque<Event> older);
  void WriteSoon();
  void Write();
  void Flush();

  const std::filesystem::path file_;
  foundation::IUnscaledScheduler& scheduler_;
  foundation::ILogger& logger_;
  foundation::IDisposer& disposer_;
  std::deque<Event> events_;
  bool isRead_ = false;     // false until the file has been read; nothing is written before
  bool isChanged_ = false;  // true if the file is out of date
  bool isScheduled_ = false;
  foundation::Worker worker_;
};

}  // namespace analytics
