// What of the captains is on the screen, for whoever points at it.
#pragma once

#include "engine/Forward.h"

namespace captains {

class ICaptainModel;

// Those who could take charge of the room whose panel is open. #assign sends one there.
class ICaptainAssignmentOptionViewPool {
 public:
  virtual ~ICaptainAssignmentOptionViewPool() = default;
  virtual engine::Element* GetView(int captainId) const = 0;  // null while he isn't listed
};

// Everything about one captain, in a panel.
class ICaptainDetailsPanelController {
 public:
  virtual ~ICaptainDetailsPanelController() = default;
  virtual void DisplayPanel(ICaptainModel& captain) = 0;
};

}  // namespace captains
