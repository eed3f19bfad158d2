// What the other folders ask of the savegame's copy in the cloud. Without services that keep one, nobody binds it.
#pragma once

#include "foundation/Forward.h"

namespace savegame {

class IOpenCloudSavePanelModifier {
 public:
  virtual ~IOpenCloudSavePanelModifier() = default;
  // Two savegames claim to be the player's. Nothing goes up until he has chosen.
  virtual const foundation::ReactiveProperty<bool>& HasConflict() const = 0;
  virtual void Open() = 0;
};

}  // namespace savegame
