#pragma once

#include "emergencies/BattleInterfaces.h"
#include "emergencies/Interfaces.h"
#include "foundation/ReactiveProperty.h"
#include "panels/Interfaces.h"

namespace emergencies {

// Leaves or restarts a battle. Everything in the battle ends while the screen is dark: buttons, panels and this object.
class BattleExit final {
 public:
  BattleExit(const IFireEmergencyBattleModel& battle, IFireEmergencyFeatureModel& emergencies, panels::IScreenTransitionService& transition,
             foundation::IDisposer& disposer)
      : battle_(battle), emergencies_(emergencies), transition_(transition), disposer_(disposer) {}

  void Leave() {
    transition_.FadeOutFadeIn(disposer_, [&emergencies = emergencies_] { emergencies.LeaveBattleContext(); });
  }
  void Retry() {
    transition_.FadeOutFadeIn(disposer_, [&emergencies = emergencies_, level = battle_.Level()] {
      emergencies.LeaveBattleContext();
      emergencies.CreateBattleContext(level);
    });
  }

 private:
  const IFireEmergencyBattleModel& battle_;
  IFireEmergencyFeatureModel& emergencies_;
  panels::IScreenTransitionService& transition_;
  foundation::IDisposer& disposer_;
};

}  // namespace emergencies
