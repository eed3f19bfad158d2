#pragma once

#include "foundation/Forward.h"

namespace events {

class IEventBadgeCollectionModel {
 public:
  virtual ~IEventBadgeCollectionModel() = default;
  virtual const foundation::ReactiveProperty<bool>& IsVisible() const = 0;  // as soon as the player knows of an event
};

class BadgeCollectionPanelView;  // a panel

}  // namespace events
