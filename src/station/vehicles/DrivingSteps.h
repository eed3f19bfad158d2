// The steps of a vehicle's trip.
#pragma once

#include "foundation/ContextParts.h"
#include "station/vehicles/EmergencyVehicleController.h"

namespace station {

// Controls a vehicle during one kind of step. A trip can end at any moment, so everything that a step starts must end with it.
class IDrivingStepController {
 public:
  virtual ~IDrivingStepController() = default;
  virtual station::DrivingStep DrivingStep() const = 0;
  // Resolves when the step is done. If it is rejected, the trip continues with the next step.
  virtual foundation::Promise<> TakeControlOver(EmergencyVehicleController& vehicle, const DrivingPathId& path,
                                                foundation::IDisposer& trip) = 0;
};

// Drives along a way.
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

// Waits at the call until it is nearly time to drive home.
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
