#include "station/water/WaterStationDriveThrough.h"

#include "station/WaterInterfaces.h"

namespace station {
namespace {

using foundation::Disposer;
using foundation::Promise;

const std::vector<glm::vec3>& GetWay(const DrivingPaths& paths, DrivingPathKey key) {
  return paths.GetWaypoints({DrivingStep::WaterStation, key});
}

}  // namespace

WaterStationDriveThroughModel::WaterStationDriveThroughModel(const DrivingSystemConfig& config, IWaterStationModel& station,
                                                             const DrivingPaths& paths, WaterTowerModel& tower,
                                                             IFireStationStatsModelPool& stats, foundation::IFrameTimeProvider& time,
                                                             foundation::IScheduler& scheduler, foundation::IDisposer& disposer)
    : preQueue_(GetWay(paths, DrivingPathKey::WaterStationPreQueue), time, scheduler) {
  int key = static_cast<int>(DrivingPathKey::WaterStationDriveThroughQueue1);
  for (IUpgradeableItem* item : station.GetUpgradeableItemsByType(WaterStationItemType::RefillStation))
    lanes_.emplace_back(*item, config.DriveThroughQueueLength, GetWay(paths, static_cast<DrivingPathKey>(key++)), tower, stats, time,
                        scheduler);
  for (DriveThroughLane& lane : lanes_)
    CombineLatest(lane.RefillStation.LevelModel().Unlocked(), lane.Queue.Count()).Subscribe(disposer, [this] {
      freeLane_.Set(FindFreeLane());
    });
}

DriveThroughLane* WaterStationDriveThroughModel::FindFreeLane() {
  DriveThroughLane* best = nullptr;
  for (DriveThroughLane& lane : lanes_)
    if (lane.HasRoom() && (!best || lane.Queue.Count().Value() < best->Queue.Count().Value())) best = &lane;
  return best;
}

Promise<> WaterStationDrivingStepController::TakeControlOver(EmergencyVehicleController& vehicle, const DrivingPathId&,
                                                             foundation::IDisposer& trip) {
  auto& inLine = foundation::MakeOwned<Disposer>(trip);
  const auto findLane = [this, &trip] {
    return Promise<DriveThroughLane*>::Create([&](const foundation::Resolver<DriveThroughLane*>& choice) {
      model_.FreeLane().Where([](const DriveThroughLane* lane) { return lane; }).First().Subscribe(trip, [choice](DriveThroughLane* lane) {
        choice.Resolve(lane);
      });
    });
  };
  return model_.PreQueue()
      .Enter(vehicle, inLine)
      .ThenContinueWith(trip, findLane)
      .ThenContinueWith(trip, [this, &vehicle, &inLine, &trip](DriveThroughLane* lane) {
        inLine.Dispose();
        return FillUp(vehicle, *lane, trip);
      });
}

Promise<> WaterStationDrivingStepController::FillUp(EmergencyVehicleController& vehicle, DriveThroughLane& lane,
                                                    foundation::IDisposer& trip) {
  auto& inLane = foundation::MakeOwned<Disposer>(trip);
  return lane.Queue.Enter(vehicle, inLane)
      .ThenContinueWith(trip, [&lane, &inLane] { return lane.Pump.StartRefill(inLane); })
      .ThenContinueWith(trip, [this, &vehicle, &trip] { return WaitForExit(vehicle, trip); })
      .Then(trip, [this, &lane, &inLane] {
        lane.IsGateOpen.Set(true);
        foundation::OnDisposal(inLane, [&lane] { lane.IsGateOpen.Set(false); });
        scheduler_.Schedule(inLane, std::chrono::seconds(1), [&inLane] { inLane.Dispose(); });
      });
}

// Waits until the truck would meet no other one on the road behind the lanes.
Promise<> WaterStationDrivingStepController::WaitForExit(EmergencyVehicleController& vehicle, foundation::IDisposer& trip) {
  const auto way = paths_.GetDrivingPath(vehicle, {DrivingStep::GoTo, DrivingPathKey::DriveOutWaterStation});
  const foundation::Ticks drive = foundation::FromSeconds(way ? engine::Drive::Seconds(way->Legs, way->Speed) : 0);
  return Promise<>::Create(
      [&](const foundation::Resolver<>& free) { scheduler_.Schedule(trip, exit_.Take(time_.Now(), drive), [free] { free.Resolve(); }); });
}

}  // namespace station
