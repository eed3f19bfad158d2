#pragma once

#include "foundation/Forward.h"

namespace events {

class IEventBadgeCollectionModel {
 public:
  virtual ~IEventBadgeCollectionModel() = default;
  virtual const foundation::ReactiveProperty<bool>& IsVisible() const = 0;  // once event cities are unlocked and one is known
};

class BadgeCollectionPanelView;  // the panel of all badges

}  // namespace events
