// What of the fire emergencies is on the screen, for whoever opens it or points at it. Whatever isn't there is null.
#pragma once

#include "engine/Forward.h"
#include "foundation/Forward.h"

namespace emergencies {

class FireEmergencyPanelView;              // the fires of the day, and the chests that were won
class FireEmergencyInfoPanelView;          // one of the fires, and the way there
class FireEmergencyBattleResultPanelView;  // how it ended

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
  virtual const foundation::ReactiveProperty<engine::Canvas*>& CurrentlyOpen() const = 0;  // its #start begins the fight
};

// While captains are chosen for a fire.
class ICaptainBattleCardViewPool {
 public:
  virtual ~ICaptainBattleCardViewPool() = default;
  virtual engine::Element* GetView(int captainId) const = 0;
};

}  // namespace emergencies
