// Which tutorials are running, and which are completed.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "app/LessonTypes.h"
#include "foundation/Fields.h"
#include "foundation/Find.h"
#include "foundation/Forward.h"

namespace app {

// Features that unlock after a number of upgrades.
enum class TutorialUnlockType { CaptainTutorial = 0, FireEmergencyTutorial = 1, RateUs = 2 };

// Lets features block each other without knowing each other. The source is the address of the feature that blocks; repeated calls from one
// source count once.
class IFeatureBlockerModel {
 public:
  virtual ~IFeatureBlockerModel() = default;
  virtual const foundation::ReactiveProperty<bool>& IsBlocking() const = 0;  // while any source blocks
  virtual void StartBlocking(const void* source) = 0;
  virtual void StopBlocking(const void* source) = 0;
};

using FeatureBlockerModelFactory = foundation::Factory<IFeatureBlockerModel()>;

class ITutorialPoolPersistence {
 public:
  virtual ~ITutorialPoolPersistence() = default;
  virtual foundation::ReactiveProperty<bool>& IsCompleted(TutorialType tutorial) = 0;  // every change is stored
};

// The running tutorials. A serial tutorial blocks all other input.
class ITutorialStateModel {
 public:
  virtual ~ITutorialStateModel() = default;
  virtual const foundation::ReactiveCollection<TutorialType>& ActiveTutorials() const = 0;
  virtual const foundation::ReactiveProperty<bool>& IsSerialTutorialActive() const = 0;
  virtual IFeatureBlockerModel& Blocker() = 0;  // while it blocks, parallel tutorials show no arrows
};

struct TutorialUpgradeCountUnlockSettings {
  TutorialUnlockType TutorialType;
  int TotalUpgradesCount;
  int GarageUpgradesCount;
  FIELDS(TutorialType, TotalUpgradesCount, GarageUpgradesCount)
};

struct TutorialUnlockConfig {
  static constexpr std::string_view File = "TutorialUnlockConfig";
  std::vector<TutorialUpgradeCountUnlockSettings> Unlocks;
  FIELDS(Unlocks)

  // Throws std::out_of_range if the file has no settings for the type.
  const TutorialUpgradeCountUnlockSettings& GetUpgradeCountUnlockCondition(TutorialUnlockType type) const {
    return foundation::FindOrThrow(Unlocks, type, &TutorialUpgradeCountUnlockSettings::TutorialType,
                                   "Couldn't find [Upgrade Count] unlock settings for tutorial type {}");
  }
};

}  // namespace app
