// What a vehicle does on a trip, one step after the other.
#pragma once

#include "foundation/ContextParts.h"
#include "station/vehicles/EmergencyVehicleController.h"

namespace station {

// Whoever knows how to do one kind of step. Whatever it begins for a trip ends with the trip, which may be at any moment.
class IDrivingStepController {
 public:
  virtual ~IDrivingStepController() = default;
  virtual station::DrivingStep DrivingStep() const = 0;
  // Resolves when the step is done. After a rejection the trip goes on with the next one.
  virtual foundation::Promise<> TakeControlOver(EmergencyVehicleController& vehicle, const DrivingPathId& path,
                                                foundation::IDisposer& trip) = 0;
};

// Along a way.
class GoToDrivingStepController final : public foundation::Implements<IDrivingStepController> {
 public:
  GoToDrivingStepController(DrivingPaths& paths, foundation::IScheduler& scheduler) : paths_(paths), scheduler_(scheduler) {}
  station::DrivingStep DrivingStep() const override { return DrivingStep::GoTo; }
  foundation::Promise<> TakeControlOver(EmergencyVehicleController& vehicle, const DrivingPathId& path,
                                        foundation::IDisposer& trip) override;

 private:
  DrivingPaths& paths_;
  foundation::IScheduler& scheduler_;
};

// At the call, until it is nearly time to drive home.
class WaitDrivingStepController final : public foundation::Implements<IDrivingStepController> {
 public:
  explicit WaitDrivingStepController(DrivingPaths& paths) : paths_(paths) {}
  station::DrivingStep DrivingStep() const override { return DrivingStep::Wait; }
  foundation::Promise<> TakeControlOver(EmergencyVehicleController& vehicle, const DrivingPathId& path,
                                        foundation::IDisposer& trip) override;

 private:
  DrivingPaths& paths_;
};

}  // namespace station
