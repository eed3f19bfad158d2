// The panels and interface elements of the fires that other folders use. The pools return null for elements that don't exist.
#pragma once

#include "engine/Forward.h"
#include "foundation/Forward.h"

namespace emergencies {

class FireEmergencyPanelView;              // the day's fires and the won chests
class FireEmergencyInfoPanelView;          // the details of one fire
class FireEmergencyBattleResultPanelView;  // the result of a battle

class IFireEmergencyListItemViewPool {
 public:
  virtual ~IFireEmergencyListItemViewPool() = default;
  virtual engine::Element* GetViewByLevel(int level) = 0;
};

class IFireEmergencyChestSlotViewPool {
 public:
  virtual ~IFireEmergencyChestSlotViewPool() = default;
  virtual engine::Element* GetView(int slotIndex) = 0;
};

class IBattleScreenViewPool {
 public:
  virtual ~IBattleScreenViewPool() = default;
  virtual const foundation::ReactiveProperty<engine::Canvas*>& CurrentlyOpen() const = 0;  // null outside battles; #start begins the fight
};

// The cards from which the player chooses captains for a fire.
class ICaptainBattleCardViewPool {
 public:
  virtual ~ICaptainBattleCardViewPool() = default;
  virtual engine::Element* GetView(int captainId) const = 0;
};

}  // namespace emergencies
