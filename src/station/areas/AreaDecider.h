#pragma once

#include "foundation/ContextParts.h"
#include "station/StationInterfaces.h"

namespace station {

// One for the whole city.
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
