#pragma once

#include "economy/Interfaces.h"
#include "foundation/Stat.h"

namespace economy {

class WagesModel final : public IWagesModel {
 public:
  explicit WagesModel(foundation::IDisposer& disposer) : total_(0, disposer) {}

  const foundation::ReactiveProperty<double>& TotalWagesPerGameHour() const override { return total_.CurrentValue(); }
  void AddWage(const foundation::ReactiveProperty<double>& wagesPerGameHour, foundation::IDisposer& owner) override {
    total_.AddModifier({wagesPerGameHour, foundation::StatModType::Flat}, owner);
  }

 private:
  foundation::Stat total_;
};

}  // namespace economy
