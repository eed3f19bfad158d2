// What the other folders ask of the fire emergencies: a day's levels, the way into a battle, and the places where chests open.
// BattleInterfaces.h has what exists only during a battle.
#pragma once

#include <functional>
#include <optional>
#include <utility>
#include <vector>

#include "emergencies/Types.h"
#include "foundation/Forward.h"

namespace emergencies {

class IFireEmergencyBattleModel;

// The table. The difficulty is the number of medals that the day began with; what the table lacks throws std::out_of_range.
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

// Whether the player has bought enough for the big fires.
class IFireEmergencyUnlockModel {
 public:
  virtual ~IFireEmergencyUnlockModel() = default;
  virtual const foundation::ReactiveProperty<bool>& Unlocked() const = 0;
  virtual const foundation::ReactiveProperty<std::pair<int, int>>& GarageUpgrades() const = 0;  // how many there are and must be
  virtual const foundation::ReactiveProperty<std::pair<int, int>>& TotalUpgrades() const = 0;
};

// A place for one chest that was won. It opens while the clock on the wall runs, one at a time.
class IFireEmergencyChestSlotModel {
 public:
  virtual ~IFireEmergencyChestSlotModel() = default;
  virtual int SlotIndex() const = 0;  // from 0
  virtual const foundation::ReactiveProperty<std::optional<int>>& ChestId() const = 0;
  virtual double UnlockTimeInSeconds() const = 0;                                    // of its chest, all of it
  virtual const foundation::ReactiveProperty<double>& RemainingSeconds() const = 0;  // while it unlocks
  virtual const foundation::ReactiveProperty<FireEmergencyChestSlotUnlockState>& UnlockState() const = 0;
  virtual const foundation::ReactiveProperty<double>& SkipUnlockCost() const = 0;  // cash, to finish now
  virtual const foundation::ReactiveProperty<bool>& CanSkip() const = 0;           // there is enough of it
  virtual const foundation::ReactiveProperty<bool>& IsQueued() const = 0;
  virtual const foundation::ReactiveProperty<bool>& CanBeQueued() const = 0;
  // Each logs an error, and nothing changes, when its time hasn't come.
  virtual void AssignChest(int chestId) = 0;  // in place of the one it holds
  virtual void RemoveChest() = 0;
  virtual void StartUnlocking() = 0;
  virtual void SkipUnlock() = 0;  // pays
  virtual void OpenChest() = 0;   // gives its cards; with a banner instead when no captain can take any
  virtual void EnqueueChest() = 0;
  virtual void DequeueChest() = 0;
};

// One chest may wait to be the next while the season pass is paid for.
class IFireEmergencyChestQueueModel {
 public:
  virtual ~IFireEmergencyChestQueueModel() = default;
  virtual const foundation::ReactiveProperty<bool>& IsQueuingEnabled() const = 0;
  virtual const foundation::ReactiveProperty<bool>& IsAnyChestEnqueued() const = 0;
  virtual const foundation::ReactiveProperty<bool>& IsAnyChestInProgress() const = 0;
};

// The chest of the battle that was just won, until the player leaves its result.
class IFireEmergencyRewardChestModel {
 public:
  virtual ~IFireEmergencyRewardChestModel() = default;
  virtual double SkipUnlockCost() const = 0;  // cash, to open it now
  virtual RewardedChestHandlingOption HandlingOption() const = 0;
  // Pays and gives its cards. Who can't pay, or has no captain who can take cards, reads why, and everything stays as it was.
  virtual void Open(foundation::IDisposer& owner, std::function<void()> onCompleted) = 0;  // called when the player has seen the cards
};

class IFireEmergencyBattleRewardStrategy {
 public:
  virtual ~IFireEmergencyBattleRewardStrategy() = default;
  virtual RewardedChestHandlingOption GetRewardChestHandlingOptions(int chestId) const = 0;
};

class IFireEmergencyFeatureModel {
 public:
  virtual ~IFireEmergencyFeatureModel() = default;
  virtual const foundation::ReactiveProperty<int>& CurrentLevel() const = 0;  // the one to fight next; above the highest: all done
  virtual const foundation::ReactiveProperty<bool>& AllDailyEmergenciesCompleted() const = 0;
  virtual const foundation::ReactiveProperty<double>& SecondsLeftUntilReset() const = 0;
  virtual const std::vector<IFireEmergencyChestSlotModel*>& ChestSlots() const = 0;
  virtual const foundation::ReactiveProperty<bool>& IsInBattleContext() const = 0;  // from its start until the player leaves it
  virtual const foundation::ReactiveProperty<int>& DifficultyLevel() const = 0;     // of today
  virtual const foundation::ReactiveProperty<int>& MedalCount() const = 0;
  virtual const foundation::ReactiveProperty<bool>& HasUnseenContent() const = 0;  // a new day, or a chest to take care of
  virtual const foundation::ReactiveProperty<FireEmergencyDangerType>& GetDangerAtLevel(int level) const = 0;
  virtual IFireEmergencyRewardChestModel* LastBattleRewardChest() const = 0;             // null when nothing is left to be done
  virtual double GetEmergencyStrengthAtLevel(int difficultyLevel, int level) const = 0;  // what the captains need together
  virtual bool ShouldRewardMedal(int level) const = 0;
  virtual void MarkResetAsSeen() = 0;
  // Says at the end of each battle what was won, if anything, and what becomes of it.
  virtual void SetLastBattleRewardedChest(std::optional<int> chestId, RewardedChestHandlingOption option) = 0;
  // The battle's screen, scene and models exist from the one to the other. Call them behind a fade. If a new day has begun
  // meanwhile, yesterday's fire is gone, and there is no battle.
  virtual void CreateBattleContext(int level) = 0;
  virtual void LeaveBattleContext() = 0;
};

// What happens around the fires, over the event bus.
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
  struct CompletedBattle {  // while CurrentLevel is still the one that was fought
    emergencies::BattleReport BattleReport;
  };
  struct OpenedChestSlotConfirmation {
    int SlotIndex;
  };
  struct OpenedChest {};
};

}  // namespace emergencies
