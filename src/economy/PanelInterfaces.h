// Interfaces of the economy for the panels of other folders.
#pragma once

namespace economy {

// Tells the player that there isn't enough cash.
class INotEnoughCashBanner {
 public:
  virtual ~INotEnoughCashBanner() = default;
  virtual void Show() = 0;
};

}  // namespace economy
