#pragma once

#include "foundation/ContextParts.h"
#include "station/Interfaces.h"

namespace station {

// Shared by all stations of the city.
class AreaDecider final : public foundation::Implements<IAreaDecider> {
 public:
  AreaType ChooseCooldownArea() override {
    kitchenIsNext_ = !kitchenIsNext_;
    return kitchenIsNext_ ? AreaType::Bathroom : AreaType::Kitchen;
  }

 private:
  bool kitchenIsNext_ = true;
};

}  // namespace station
