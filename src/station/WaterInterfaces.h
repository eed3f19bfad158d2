// What the other folders ask of the water station. Only a level whose city has one binds these: take them as pointers.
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
  // The refill stations that have been bought, in that order. Each has a lane.
  virtual const foundation::ReactiveCollection<IUpgradeableItem*>& UnlockedLanes() const = 0;
  virtual const std::vector<IUpgradeableItem*>& GetUpgradeableItemsByType(WaterStationItemType type) const = 0;
};

// Where it stands in the city.
class IWaterStationView {
 public:
  virtual ~IWaterStationView() = default;
  virtual glm::vec3 FocusPoint() const = 0;
  virtual const foundation::ReactiveProperty<bool>& IsInCameraProximity() const = 0;
};

// Its bubble at the edge of the screen: a tap flies there.
class IWaterStationBubbleView {
 public:
  virtual ~IWaterStationBubbleView() = default;
  virtual engine::Button& BubbleButton() = 0;
  virtual engine::Element& TutorialAnchor() = 0;  // for an arrow
};

}  // namespace station
