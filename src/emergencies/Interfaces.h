// Interfaces of the fire emergencies for the other folders. BattleInterfaces.h has those that exist only during a battle.
#pragma once

#include <functional>
#include <optional>
#include <utility>
#include <vector>

#include "emergencies/Types.h"
#include "foundation/Forward.h"

namespace emergencies {

class IFireEmergencyBattleModel;

// The table of the fires. The difficulty level is the number of medals at the start of the day. Unknown levels throw std::out_of_range.
class IFireEmergencyData {
 public:
  virtual ~IFireEmergencyData() = default;
  virtual const std::vector<int>& Levels() const = 0;  // of a day, from 1
  virtual const std::vector<int>& DifficultyLevels() const = 0;
  virtual int HighestDifficultyLevel() const = 0;
  virtual int HighestLevel() const = 0;
  virtual int GetMaxCaptains(int difficultyLevel, int level) const = 0;
  virtual double GetFireHp(int difficultyLevel, int level) const = 0;
  virtual double GetMaximumDurationInSeconds(int difficultyLevel, int level) const = 0;
  virtual int GetRewardChestId(int difficultyLevel, int level) const = 0;
  virtual double GetTurnDurationInSeconds() const = 0;
};

// Whether the player has bought enough upgrades to unlock the fires.
class IFireEmergencyUnlockModel {
 public:
  virtual ~IFireEmergencyUnlockModel() = default;
  virtual const foundation::ReactiveProperty<bool>& Unlocked() const = 0;
  virtual const foundation::ReactiveProperty<std::pair<int, int>>& GarageUpgrades() const = 0;  // bought, and required
  virtual const foundation::ReactiveProperty<std::pair<int, int>>& TotalUpgrades() const = 0;
};

// A slot for one won chest. Chests unlock in real time, one after the other.
class IFireEmergencyChestSlotModel {
 public:
  virtual ~IFireEmergencyChestSlotModel() = default;
  virtual int SlotIndex() const = 0;  // from 0
  virtual const foundation::ReactiveProperty<std::optional<int>>& ChestId() const = 0;
  virtual double UnlockTimeInSeconds() const = 0;                                    // the full time of its chest
  virtual const foundation::ReactiveProperty<double>& RemainingSeconds() const = 0;  // while it unlocks
  virtual const foundation::ReactiveProperty<FireEmergencyChestSlotUnlockState>& UnlockState() const = 0;
  virtual const foundation::ReactiveProperty<double>& SkipUnlockCost() const = 0;  // in cash, to finish now
  virtual const foundation::ReactiveProperty<bool>& CanSkip() const = 0;           // the player has enough cash
  virtual const foundation::ReactiveProperty<bool>& IsQueued() const = 0;
  virtual const foundation::ReactiveProperty<bool>& CanBeQueued() const = 0;
  // A call that doesn't fit the slot's state logs an error and changes nothing.
  virtual void AssignChest(int chestId) = 0;  // replaces the current one
  virtual void RemoveChest() = 0;
  virtual void StartUnlocking() = 0;
  virtual void SkipUnlock() = 0;  // pays the price
  virtual void OpenChest() = 0;   // gives the cards, or shows a banner if no captain can take any
  virtual void EnqueueChest() = 0;
  virtual void DequeueChest() = 0;
};

// With the Gold Pass, one chest can be queued to unlock next.
class IFireEmergencyChestQueueModel {
 public:
  virtual ~IFireEmergencyChestQueueModel() = default;
  virtual const foundation::ReactiveProperty<bool>& IsQueuingEnabled() const = 0;
  virtual const foundation::ReactiveProperty<bool>& IsAnyChestEnqueued() const = 0;
  virtual const foundation::ReactiveProperty<bool>& IsAnyChestInProgress() const = 0;
};

// The chest of the battle just won, until the player leaves the result.
class IFireEmergencyRewardChestModel {
 public:
  virtual ~IFireEmergencyRewardChestModel() = default;
  virtual double SkipUnlockCost() const = 0;  // in cash, to open it now
  virtual RewardedChestHandlingOption HandlingOption() const = 0;
  // Pays, gives the cards, and calls back when the player has seen them. If the player can't pay or no captain can take cards, a banner
  // says so and nothing changes.
  virtual void Open(foundation::IDisposer& owner, std::function<void()> onCompleted) = 0;
};

class IFireEmergencyBattleRewardStrategy {
 public:
  virtual ~IFireEmergencyBattleRewardStrategy() = default;
  virtual RewardedChestHandlingOption GetRewardChestHandlingOptions(int chestId) const = 0;
};

class IFireEmergencyFeatureModel {
 public:
  virtual ~IFireEmergencyFeatureModel() = default;
  virtual const foundation::ReactiveProperty<int>& CurrentLevel() const = 0;  // the next one to fight; above HighestLevel if all are done
  virtual const foundation::ReactiveProperty<bool>& AllDailyEmergenciesCompleted() const = 0;
  virtual const foundation::ReactiveProperty<double>& SecondsLeftUntilReset() const = 0;
  virtual const std::vector<IFireEmergencyChestSlotModel*>& ChestSlots() const = 0;
  virtual const foundation::ReactiveProperty<bool>& IsInBattleContext() const = 0;  // from the battle's start until the player leaves
  virtual const foundation::ReactiveProperty<int>& DifficultyLevel() const = 0;     // today's
  virtual const foundation::ReactiveProperty<int>& MedalCount() const = 0;
  virtual const foundation::ReactiveProperty<bool>& HasUnseenContent() const = 0;  // a new day, or a chest to take care of
  virtual const foundation::ReactiveProperty<FireEmergencyDangerType>& GetDangerAtLevel(int level) const = 0;
  virtual IFireEmergencyRewardChestModel* LastBattleRewardChest() const = 0;             // null if there is none
  virtual double GetEmergencyStrengthAtLevel(int difficultyLevel, int level) const = 0;  // the total strength that the captains need
  virtual bool ShouldRewardMedal(int level) const = 0;
  virtual void MarkResetAsSeen() = 0;
  // Called at the end of each battle: the chest that was won, if any, and what happens to it.
  virtual void SetLastBattleRewardedChest(std::optional<int> chestId, RewardedChestHandlingOption option) = 0;
  // Create and end the battle's screen, scene and models; call both while the screen is faded out. Nothing is created if the level isn't
  // the current one any more, as after midnight.
  virtual void CreateBattleContext(int level) = 0;
  virtual void LeaveBattleContext() = 0;
};

// Events that are published on the event bus.
struct FireEmergencyEvents {
  struct OpenedFireEmergencyInfoPanel {
    int Level;
  };
  struct OpenedCaptainSelection {};
  struct ToggledCaptainInBattle {
    int CaptainId;
    bool Added;
  };
  struct StartBattleClicked {};
  struct StartedBattle {
    IFireEmergencyBattleModel* BattleModel;
  };
  struct CompletedBattle {  // published before CurrentLevel changes
    emergencies::BattleReport BattleReport;
  };
  struct OpenedChestSlotConfirmation {
    int SlotIndex;
  };
  struct OpenedChest {};
};

}  // namespace emergencies
