#pragma once

#include "city/Interfaces.h"
#include "foundation/Context.h"
#include "foundation/ReactiveCollection.h"
#include "tutorials/Interfaces.h"

namespace tutorials {

class TutorialStateModel final : public foundation::Implements<ITutorialStateModel> {
 public:
  explicit TutorialStateModel(const city::FeatureBlockerModelFactory& blockers) : blocker_(blockers.Create()) {}

  const foundation::ReactiveCollection<TutorialType>& ActiveTutorials() const override { return activeTutorials_; }
  const foundation::ReactiveProperty<bool>& IsSerialTutorialActive() const override { return isSerialTutorialActive_; }
  city::IFeatureBlockerModel& Blocker() override { return blocker_; }

 private:
  friend class SerialTutorialMode;
  friend class ParallelTutorialMode;
  city::IFeatureBlockerModel& blocker_;
  foundation::ReactiveCollection<TutorialType> activeTutorials_;
  foundation::ReactiveProperty<bool> isSerialTutorialActive_;
};

}  // namespace tutorials
