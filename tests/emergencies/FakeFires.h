// Fires that only say whether one is being fought.
#pragma once

#include <stdexcept>

#include "emergencies/Interfaces.h"
#include "foundation/ContextParts.h"
#include "foundation/ReactiveProperty.h"

namespace emergencies {

struct FakeFires final : foundation::Implements<IFireEmergencyFeatureModel> {
  const foundation::ReactiveProperty<bool>& IsInBattleContext() const override { return IsFighting; }
  const foundation::ReactiveProperty<int>& CurrentLevel() const override { return Unused(); }
  const foundation::ReactiveProperty<bool>& AllDailyEmergenciesCompleted() const override { return Unused(); }
  const foundation::ReactiveProperty<double>& SecondsLeftUntilReset() const override { return Unused(); }
  const std::vector<IFireEmergencyChestSlotModel*>& ChestSlots() const override { return Unused(); }
  const foundation::ReactiveProperty<int>& DifficultyLevel() const override { return Unused(); }
  const foundation::ReactiveProperty<int>& MedalCount() const override { return Unused(); }
  const foundation::ReactiveProperty<bool>& HasUnseenContent() const override { return Unused(); }
  const foundation::ReactiveProperty<FireEmergencyDangerType>& GetDangerAtLevel(int) const override { return Unused(); }
  IFireEmergencyRewardChestModel* LastBattleRewardChest() const override { return nullptr; }
  double GetEmergencyStrengthAtLevel(int, int) const override { return 0; }
  bool ShouldRewardMedal(int) const override { return false; }
  void MarkResetAsSeen() override {}
  void SetLastBattleRewardedChest(std::optional<int>, RewardedChestHandlingOption) override {}
  void CreateBattleContext(int) override {}
  void LeaveBattleContext() override {}

  foundation::ReactiveProperty<bool> IsFighting;

 private:
  struct Unused {
    template <class T>
    operator T&() const {  // NOLINT(google-explicit-constructor)
      throw std::logic_error("unused");
    }
  };
};

}  // namespace emergencies
