#pragma once

#include "app/Forward.h"
#include "captains/Forward.h"
#include "economy/Forward.h"
#include "emergencies/Interfaces.h"
#include "foundation/Context.h"
#include "foundation/Forward.h"
#include "foundation/ReactiveProperty.h"
#include "foundation/SyncedCountdownTimer.h"

namespace emergencies {

class FireEmergencyChestQueueModel;
class FireEmergencyChestSlotPersistence;
class FireEmergencyPersistence;
class WonChests;

class FireEmergencyChestSlotModel final : public IFireEmergencyChestSlotModel {
 public:
  FireEmergencyChestSlotModel(int slotIndex, FireEmergencyChestSlotPersistence& stored, FireEmergencyChestQueueModel& queue,
                              WonChests& chests, const captains::ICaptainChestData& data, economy::IPremiumCurrencyModel& cash,
                              const foundation::SyncedCountdownTimerFactory& timers, foundation::IScheduler& scheduler,
                              const app::ITimeService& time, foundation::IEventBus& events, foundation::ILogger& logger,
                              foundation::IDisposer& disposer);

  int SlotIndex() const override { return slotIndex_; }
  const foundation::ReactiveProperty<std::optional<int>>& ChestId() const override { return chestId_; }
  double UnlockTimeInSeconds() const override;
  const foundation::ReactiveProperty<double>& RemainingSeconds() const override { return remainingSeconds_; }
  const foundation::ReactiveProperty<FireEmergencyChestSlotUnlockState>& UnlockState() const override;
  const foundation::ReactiveProperty<double>& SkipUnlockCost() const override { return skipUnlockCost_; }
  const foundation::ReactiveProperty<bool>& CanSkip() const override { return canSkip_; }
  const foundation::ReactiveProperty<bool>& IsQueued() const override { return isQueued_; }
  const foundation::ReactiveProperty<bool>& CanBeQueued() const override { return canBeQueued_; }
  void AssignChest(int chestId) override;
  void RemoveChest() override;
  void StartUnlocking() override;
  void SkipUnlock() override;
  void OpenChest() override;
  void EnqueueChest() override;
  void DequeueChest() override;

 private:
  double GetSkipCost(std::optional<int> chestId, FireEmergencyChestSlotUnlockState state, double remainingSeconds) const;
  void Resume();
  void UnlockIn(double seconds);
  void StartQueuedChest();

  const int slotIndex_;
  FireEmergencyChestSlotPersistence& stored_;
  FireEmergencyChestQueueModel& queue_;
  WonChests& chests_;
  const captains::ICaptainChestData& data_;
  foundation::IScheduler& scheduler_;
  const app::ITimeService& time_;
  foundation::IEventBus& events_;
  foundation::ILogger& logger_;
  foundation::ISyncedCountdownTimer& countdown_;
  foundation::ReactiveProperty<double> remainingSeconds_;
  foundation::ReactiveProperty<std::optional<int>> chestId_;
  foundation::ReactiveProperty<double> skipUnlockCost_;
  foundation::ReactiveProperty<bool> canSkip_, isQueued_, canBeQueued_;
};

using FireEmergencyChestSlotModelFactory =
    foundation::Factory<IFireEmergencyChestSlotModel(int slotIndex, FireEmergencyChestSlotPersistence&)>;

// All slots, in their order.
class FireEmergencyChestSlotModelPool {
 public:
  FireEmergencyChestSlotModelPool(FireEmergencyPersistence& persistence, const FireEmergencyChestSlotModelFactory& slots,
                                  const captains::ICaptainChestData& data, foundation::ILogger& logger);
  const std::vector<IFireEmergencyChestSlotModel*>& ChestSlots() const { return chestSlots_; }

 private:
  std::vector<IFireEmergencyChestSlotModel*> chestSlots_;
};

}  // namespace emergencies
