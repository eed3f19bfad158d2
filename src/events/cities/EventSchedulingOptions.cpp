#include "events/cities/EventSchedulingOptions.h"

#include "events/cities/EventCityPersistencePool.h"
#include "foundation/EnumNames.h"
#include "foundation/Guid.h"
#include "foundation/Logger.h"

namespace events {
namespace {

constexpr const char* Category = "Event Scheduling";

// Enumerations that count from 1.
template <class Enum>
debug::Option ChoiceOf(const char* label, Enum& value) {
  debug::Choice choice{{}, [&value] { return static_cast<int>(value) - 1; }, [&value](int index) { value = static_cast<Enum>(index + 1); }};
  for (const Enum each : foundation::EnumValues<Enum>()) choice.Names.emplace_back(foundation::EnumName(each));
  return {Category, label, choice};
}

template <class T>
debug::Option Seconds(const char* label, T& value, double least = 0) {
  return {Category, label,
          debug::Number{[&value] { return value; }, [&value](double seconds) { value = static_cast<T>(seconds); }, least, 1e9}};
}

}  // namespace

std::vector<debug::Option> EventSchedulingOptions::Options() {
  return {
      ChoiceOf("Theme", look_.Theme),
      ChoiceOf("Reward variant", look_.RewardVariant),
      Seconds("Announce in seconds", announceIn_),
      Seconds("Start in seconds", startIn_),
      Seconds("End in seconds", endIn_),
      Seconds("Elite badge limit time", look_.EliteBadgeTimeLimitSeconds, 1),
      {Category, "Schedule it", debug::Action{[this] { Schedule(); }}},
      {Category, "Join the current event", debug::Action{[this] {
         if (!feature_.JoinCurrentEvent()) logger_.Error("Failed to join scheduled event");
       }}},
      {Category, "Leave the current event", debug::Action{[this] {
         if (!feature_.LeaveCurrentEvent()) logger_.Error("Failed to leave current event");
       }}},
      {Category, "Current announce time",
       debug::Text{[this]() -> std::string {
                     const EventCityPersistence* const event = events_.GetCurrentEventCity();
                     return event ? foundation::ToText(event->Meta().AnnounceAtUtc) : "";
                   },
                   nullptr}},
  };
}

void EventSchedulingOptions::Schedule() {
  const auto in = [now = clock_.UtcNow()](double seconds) { return now + foundation::FromSeconds(seconds); };
  events_.CreateOrUpdate({foundation::NewGuid(), 1, in(announceIn_), in(startIn_), in(endIn_), look_}, true);
}

}  // namespace events
