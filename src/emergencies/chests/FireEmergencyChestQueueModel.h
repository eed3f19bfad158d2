#pragma once

#include "emergencies/FireEmergencyPersistence.h"
#include "emergencies/Interfaces.h"
#include "foundation/ContextParts.h"

namespace emergencies {

class IFireSeason;

class FireEmergencyChestQueueModel final : public foundation::Implements<IFireEmergencyChestQueueModel> {
 public:
  FireEmergencyChestQueueModel(FireEmergencyPersistence& persistence, const IFireSeason& season, foundation::IDisposer& disposer);

  const foundation::ReactiveProperty<bool>& IsQueuingEnabled() const override { return isQueuingEnabled_; }
  const foundation::ReactiveProperty<bool>& IsAnyChestEnqueued() const override { return isAnyChestEnqueued_; }
  const foundation::ReactiveProperty<bool>& IsAnyChestInProgress() const override { return isAnyChestInProgress_; }
  FireEmergencyChestSlotPersistence* ChestInProgress();  // null if no chest is unlocking

 private:
  FireEmergencyPersistence& persistence_;
  foundation::ReactiveProperty<bool> isQueuingEnabled_, isAnyChestEnqueued_, isAnyChestInProgress_;
};

}  // namespace emergencies
