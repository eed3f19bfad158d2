#include "city/map/CameraSwitching.h"

#include <fmt/format.h>

#include <stdexcept>

#include "foundation/EnumNames.h"

namespace city {

engine::Camera& CameraViewPool::GetByType(CameraType type) const {
  if (!Has(type)) throw std::out_of_range(fmt::format("There is no camera {}", foundation::EnumName(type)));
  return *cameras_.at(type).Get();
}

CameraSwitchingModel::CameraSwitchingModel(ICameraViewPool& cameras, GameCameraView& map, const app::IApplicationStateProvider& state,
                                           foundation::ILogger& logger, foundation::IDisposer& disposer)
    : cameras_(cameras), map_(map), logger_(logger) {
  cameras_.Register(CameraType::Game, map_.Camera());
  state.OnLevelInitialized().Subscribe(disposer, [this] { Switch(CameraType::Game); });
}

void CameraSwitchingModel::Switch(CameraType type) {
  if (!cameras_.Has(type)) {
    logger_.Error("Trying to switch to a non existent camera ({})", foundation::EnumName(type));
    return;
  }
  if (active_ && active_ != type) {
    SetShown(*active_, false);
    onCameraDisabled_.Publish(*active_);
  }
  SetShown(type, true);
  onCameraEnabled_.Publish(type);
  active_ = type;
}

// The map's camera stays off below a panel that covers the screen.
void CameraSwitchingModel::SetShown(CameraType type, bool shown) {
  if (type == CameraType::Game)
    map_.SetIsActive(shown);
  else if (cameras_.Has(type))  // the cameras of a battle end with it
    cameras_.GetByType(type).SetEnabled(shown);
}

}  // namespace city
