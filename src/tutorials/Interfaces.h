// What the other folders ask of the tutorials.
#pragma once

#include <algorithm>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "foundation/EnumNames.h"
#include "tutorials/Types.h"

namespace city {
class IFeatureBlockerModel;
}
namespace foundation {
template <class T>
class ReactiveCollection;
template <class T>
class ReactiveProperty;
}  // namespace foundation

namespace tutorials {

class ITutorialPoolPersistence {
 public:
  virtual ~ITutorialPoolPersistence() = default;
  virtual foundation::ReactiveProperty<bool>& IsCompleted(TutorialType tutorial) = 0;  // every change is stored
};

// What is being taught right now. A serial tutorial has the player to itself: the game's clock stands still meanwhile.
class ITutorialStateModel {
 public:
  virtual ~ITutorialStateModel() = default;
  virtual const foundation::ReactiveCollection<TutorialType>& ActiveTutorials() const = 0;
  virtual const foundation::ReactiveProperty<bool>& IsSerialTutorialActive() const = 0;
  virtual city::IFeatureBlockerModel& Blocker() = 0;  // while it blocks, parallel tutorials point at nothing
};

// What waits until the player has bought some things in the first city.
enum class TutorialUnlockType { CaptainTutorial = 0, FireEmergencyTutorial = 1, RateUs = 2 };

struct TutorialUpgradeCountUnlockSettings {
  TutorialUnlockType TutorialType;
  int TotalUpgradesCount;
  int GarageUpgradesCount;
  static void Fields(auto& record, auto&& field) {
    field("TutorialType", record.TutorialType);
    field("TotalUpgradesCount", record.TotalUpgradesCount);
    field("GarageUpgradesCount", record.GarageUpgradesCount);
  }
};

struct TutorialUnlockConfig {
  static constexpr std::string_view File = "TutorialUnlockConfig";
  std::vector<TutorialUpgradeCountUnlockSettings> Unlocks;
  static void Fields(auto& record, auto&& field) { field("Unlocks", record.Unlocks); }

  // Throws std::out_of_range for one that the file lacks.
  const TutorialUpgradeCountUnlockSettings& GetUpgradeCountUnlockCondition(TutorialUnlockType type) const {
    const auto found = std::ranges::find(Unlocks, type, &TutorialUpgradeCountUnlockSettings::TutorialType);
    if (found == Unlocks.end())
      throw std::out_of_range("Couldn't find [Upgrade Count] unlock settings for tutorial type " + std::string(foundation::EnumName(type)));
    return *found;
  }
};

class ICheatIntroductionTutorialModel {
 public:
  virtual ~ICheatIntroductionTutorialModel() = default;
  virtual void SkipTutorial() = 0;  // counts as completed
};

}  // namespace tutorials
