#pragma once

#include "emergencies/BattleInterfaces.h"
#include "emergencies/Interfaces.h"
#include "foundation/ReactiveProperty.h"
#include "panels/Interfaces.h"

namespace emergencies {

// The ways out of a battle. When the screen is dark the battle ends, and everything in it: buttons, panels and this.
class BattleExit final {
 public:
  BattleExit(const IFireEmergencyBattleModel& battle, IFireEmergencyFeatureModel& emergencies, IFireEmergencyBattleRewardStrategy& rewards,
             panels::IScreenTransitionService& transition, foundation::IDisposer& disposer)
      : battle_(battle), emergencies_(emergencies), rewards_(rewards), transition_(transition), disposer_(disposer) {}

  // Whatever was won comes along, also when nobody has said so yet.
  void Leave() {
    transition_.FadeOutFadeIn(disposer_, [&emergencies = emergencies_, &rewards = rewards_] {
      emergencies.LeaveBattleContext();
      if (IFireEmergencyRewardChestModel* const chest = emergencies.LastBattleRewardChest()) rewards.Reward(*chest);
    });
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
  IFireEmergencyBattleRewardStrategy& rewards_;
  panels::IScreenTransitionService& transition_;
  foundation::IDisposer& disposer_;
};

}  // namespace emergencies
