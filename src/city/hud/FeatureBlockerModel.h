#pragma once

#include <set>

#include "city/Interfaces.h"
#include "foundation/ReactiveProperty.h"

namespace city {

class FeatureBlockerModel final : public IFeatureBlockerModel {
 public:
  const foundation::ReactiveProperty<bool>& IsBlocking() const override { return isBlocking_; }
  void StartBlocking(const void* source) override {
    sources_.insert(source);
    isBlocking_.Set(true);
  }
  void StopBlocking(const void* source) override {
    sources_.erase(source);
    isBlocking_.Set(!sources_.empty());
  }

 private:
  std::set<const void*> sources_;
  foundation::ReactiveProperty<bool> isBlocking_;
};

}  // namespace city
