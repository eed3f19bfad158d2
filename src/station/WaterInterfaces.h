// Interfaces of the water station for the other folders. Take them as pointers: a city without a water station doesn't bind them.
#pragma once

#include <glm/vec3.hpp>
#include <vector>

#include "engine/Forward.h"
#include "foundation/Forward.h"
#include "station/Types.h"

namespace station {

class IUpgradeableItem;

class IWaterStationModel {
 public:
  virtual ~IWaterStationModel() = default;
  // The refill stations that have been bought. Each has a lane.
  virtual const foundation::ReactiveCollection<IUpgradeableItem*>& UnlockedLanes() const = 0;
  virtual const std::vector<IUpgradeableItem*>& GetUpgradeableItemsByType(WaterStationItemType type) const = 0;
};

// The water station on the map.
class IWaterStationView {
 public:
  virtual ~IWaterStationView() = default;
  virtual glm::vec3 FocusPoint() const = 0;
  virtual const foundation::ReactiveProperty<bool>& IsInCameraProximity() const = 0;
};

// The water station's bubble in the HUD. A tap on it moves the camera there.
class IWaterStationBubbleView {
 public:
  virtual ~IWaterStationBubbleView() = default;
  virtual engine::Element& TutorialAnchor() = 0;  // for the arrows of tutorials
};

}  // namespace station
