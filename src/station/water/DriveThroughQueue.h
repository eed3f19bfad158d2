// A queue of fire trucks, before the lanes or in one of them. Its way ends with a point for each place, the front one last. A truck without
// a place waits where it came from: before the lanes, that is out of sight in a tunnel.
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
  // Resolves when the truck stands in front. The truck leaves the queue when its stay ends, and those behind it move up.
  foundation::Promise<> Enter(EmergencyVehicleController& vehicle, foundation::IDisposer& stay);

 private:
  struct Truck {
    EmergencyVehicleController& Vehicle;
    foundation::IDisposer& Stay;
    std::size_t Place;        // 0 in front
    foundation::Ticks Start;  // the earliest time to drive in
    foundation::Resolver<> InFront = {};
    std::size_t Passed = 0;  // points of the way that are behind the truck or that it is driving to
  };
  void Leave(std::list<Truck>::iterator truck);
  void DriveToPlace(Truck& truck);

  const std::vector<glm::vec3> way_;
  foundation::IFrameTimeProvider& time_;
  foundation::IScheduler& scheduler_;
  std::list<Truck> trucks_;
  foundation::Ticks free_{0};  // when the next truck may come in
  foundation::ReactiveProperty<int> count_;
};

}  // namespace station
