// The street before a station. While a vehicle crosses it, cars, trams and walkers wait. Where vehicles come all the time, the others
// have a turn every quarter of a minute or so. The vehicles of a garage cross one after the other, so that none has to brake.
#pragma once

#include <map>
#include <vector>

#include "city/Types.h"
#include "engine/world/SceneNode.h"
#include "foundation/Disposer.h"
#include "foundation/FrameTime.h"
#include "foundation/Scheduler.h"

namespace station {

class Street {
 public:
  // Cars and walkers need that long to leave it.
  static constexpr foundation::Ticks Clearing = std::chrono::milliseconds(2500);
  // A vehicle that asks so long beforehand hardly ever has to wait.
  static constexpr foundation::Ticks Notice = std::chrono::seconds(10);

  Street(std::vector<engine::SceneNode*> crossings, const foundation::IFrameTimeProvider& time, foundation::IScheduler& scheduler,
         foundation::IDisposer& disposer)
      : crossings_(std::move(crossings)), time_(time), scheduler_(scheduler), disposer_(disposer), turn_(disposer) {}

  // For a vehicle that will set out any moment.
  void Close(foundation::Ticks duration);
  // When a vehicle may set out that would like to do so in `wish` from now. It will cross for `duration`, and the next one of its garage
  // follows after `room`.
  foundation::Ticks Take(city::IncidentType garage, foundation::Ticks wish, foundation::Ticks duration, foundation::Ticks room);

 private:
  struct Time {
    foundation::Ticks Begin, End;
    bool Includes(foundation::Ticks time) const { return Begin <= time && time < End; }
    bool Meets(const Time& other) const { return Begin < other.End && other.Begin < End; }
  };
  foundation::Ticks Now() const { return time_.Current().Of(foundation::FrameTimeType::ScaledTime).Now; }
  void Update();
  void PlanTurn(foundation::Ticks begin);

  const std::vector<engine::SceneNode*> crossings_;
  const foundation::IFrameTimeProvider& time_;
  foundation::IScheduler& scheduler_;
  foundation::IDisposer& disposer_;
  int vehicles_ = 0;  // that need it now
  bool isClosed_ = false;
  foundation::Ticks changed_{0}, crossed_{0};  // when it was closed or opened, and when the last vehicle will have left it
  foundation::CustomLifecycle turn_;
  Time othersTurn_{};  // planned or under way, with the time until they have left again
  foundation::Ticks latestTurn_{0};
  std::map<city::IncidentType, std::vector<Time>> taken_;
};

}  // namespace station
