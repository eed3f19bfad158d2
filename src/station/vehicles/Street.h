// The street in front of a station. Cars, trams and walkers wait while a vehicle crosses it, but have a turn now and then. The vehicles of
// a garage cross one after the other, so that none has to brake or touches another one.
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
  // The time that other traffic needs to leave the street.
  static constexpr foundation::Ticks Clearing = std::chrono::milliseconds(2500);
  // A vehicle that is announced this early doesn't have to wait.
  static constexpr foundation::Ticks Notice = std::chrono::seconds(10);

  Street(std::vector<engine::SceneNode*> crossings, const foundation::IFrameTimeProvider& time, foundation::IScheduler& scheduler,
         foundation::IDisposer& disposer)
      : crossings_(std::move(crossings)), time_(time), scheduler_(scheduler), disposer_(disposer), turn_(disposer) {}

  // Closes the street for a vehicle that will set out at any moment.
  void Close(foundation::Ticks duration);
  // Reserves the street for a vehicle that would like to set out in `wish`. It crosses for `duration`, and the next one of its garage
  // follows after `room`. Returns the time until it may set out.
  foundation::Ticks Take(city::IncidentType garage, foundation::Ticks wish, foundation::Ticks duration, foundation::Ticks room);

 private:
  struct Time {
    foundation::Ticks Begin, End;
    bool Includes(foundation::Ticks time) const { return Begin <= time && time < End; }
    bool Meets(const Time& other) const { return Begin < other.End && other.Begin < End; }
  };
  void Update();
  void PlanTurn(foundation::Ticks begin);

  const std::vector<engine::SceneNode*> crossings_;
  const foundation::IFrameTimeProvider& time_;
  foundation::IScheduler& scheduler_;
  foundation::IDisposer& disposer_;
  int vehicles_ = 0;  // how many need the street now
  bool isClosed_ = false;
  foundation::Ticks changed_{0}, crossed_{0};  // when isClosed_ changed, and when the last vehicle will have left the street
  foundation::CustomLifecycle turn_;
  Time othersTurn_{};  // planned or running, including the time to leave the street
  foundation::Ticks latestTurn_{0};
  std::map<city::IncidentType, std::vector<Time>> taken_;  // in order of time
};

}  // namespace station
