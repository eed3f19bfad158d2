// Interface of the savegame's cloud copy for the other folders. Bound only with --services.
#pragma once

#include "foundation/Forward.h"

namespace savegame {

class IOpenCloudSavePanelModifier {
 public:
  virtual ~IOpenCloudSavePanelModifier() = default;
  // True if the cloud copy isn't from the game on this device. Nothing is uploaded until the player has chosen one of the two.
  virtual const foundation::ReactiveProperty<bool>& HasConflict() const = 0;
  virtual void Open() = 0;
};

}  // namespace savegame
