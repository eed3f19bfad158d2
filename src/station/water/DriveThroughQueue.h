// Fire trucks in line, before the lanes or in one of them. The line's way ends with a point for each place, the front one last. Who
// finds no place waits where he came from: before the lanes that is a tunnel, where nobody sees him.
#pragma once

#include <glm/vec3.hpp>
#include <list>
#include <vector>

#include "foundation/FrameTime.h"
#include "foundation/Promise.h"
#include "foundation/ReactiveProperty.h"

namespace station {

class EmergencyVehicleController;

class DriveThroughQueue {
 public:
  DriveThroughQueue(std::vector<glm::vec3> way, foundation::IFrameTimeProvider& time, foundation::IScheduler& scheduler)
      : way_(std::move(way)), time_(time), scheduler_(scheduler) {}

  const foundation::ReactiveProperty<int>& Count() const { return count_; }
  // Resolves when the truck stands in front. It leaves the line when its stay ends, and those behind it move up.
  foundation::Promise<> Enter(EmergencyVehicleController& vehicle, foundation::IDisposer& stay);

 private:
  struct Truck {
    EmergencyVehicleController& Vehicle;
    foundation::IDisposer& Stay;
    std::size_t Place;        // that it has heard of; 0 is in front
    foundation::Ticks Start;  // not earlier
    foundation::Resolver<> InFront = {};
    std::size_t Passed = 0;  // points of the way, or on the way to them
  };
  void Leave(std::list<Truck>::iterator truck);
  void DriveToPlace(Truck& truck);
  foundation::Ticks Now() const { return time_.Current().Of(foundation::FrameTimeType::ScaledTime).Now; }

  const std::vector<glm::vec3> way_;
  foundation::IFrameTimeProvider& time_;
  foundation::IScheduler& scheduler_;
  std::list<Truck> trucks_;
  foundation::Ticks free_{0};  // when the next one may come in
  foundation::ReactiveProperty<int> count_;
};

}  // namespace station
