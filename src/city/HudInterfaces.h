// The round buttons that always lie over the map, for whoever points at one.
#pragma once

#include "city/Types.h"

namespace engine {
class Element;
}

namespace city {

class IHudButtons {
 public:
  virtual ~IHudButtons() = default;
  virtual engine::Element& GetButton(HudButtonType type) = 0;
};

}  // namespace city
