// What panels of other folders ask of the economy.
#pragma once

namespace economy {

// Tells whoever can't pay why nothing happens.
class INotEnoughCashBanner {
 public:
  virtual ~INotEnoughCashBanner() = default;
  virtual void Show() = 0;
};

}  // namespace economy
