#pragma once

namespace foundation {
template <class T>
class ReactiveProperty;
}

namespace events {

class IEventBadgeCollectionModel {
 public:
  virtual ~IEventBadgeCollectionModel() = default;
  virtual const foundation::ReactiveProperty<bool>& IsVisible() const = 0;  // as soon as the player knows of an event
};

class BadgeCollectionPanelView;  // a panel

}  // namespace events
