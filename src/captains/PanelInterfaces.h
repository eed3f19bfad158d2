// The captains' panels and interface elements that other folders use.
#pragma once

#include "engine/Forward.h"

namespace captains {

class ICaptainModel;

// The captains listed in the open panel of a room. A tap on #assign assigns one.
class ICaptainAssignmentOptionViewPool {
 public:
  virtual ~ICaptainAssignmentOptionViewPool() = default;
  virtual engine::Element* GetView(int captainId) const = 0;  // null while the captain isn't listed
};

// The panel with all details of one captain.
class ICaptainDetailsPanelController {
 public:
  virtual ~ICaptainDetailsPanelController() = default;
  virtual void DisplayPanel(ICaptainModel& captain) = 0;
};

}  // namespace captains
