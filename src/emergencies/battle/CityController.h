#pragma once

#include <deque>

#include "emergencies/battle/BattleFire.h"
#include "emergencies/battle/BattleMoves.h"
#include "emergencies/battle/BattleScene.h"
#include "engine/base/Tween.h"
#include "foundation/Context.h"
#include "foundation/FrameTime.h"
#include "foundation/Logger.h"
#include "panels/Interfaces.h"

namespace emergencies {

// The fight at the burning house, from the truck's arrival on.
class CityController final : public foundation::Implements<foundation::ITickable> {
 public:
  struct Services {
    const BattleScene& Scene;
    engine::World& World;
    engine::Models& Models;
    IBattleContextModel& Context;
    const IFireEmergencyBattleModel& Battle;
    city::ICameraSwitchingModel& Cameras;
    engine::Interface& Interface;
    panels::OverTheMap& Map;
    engine::Tweens& Tweens;
    const foundation::IFrameTimeProvider& Time;
    foundation::ILogger& Logger;
  };

  CityController(const Services& services, foundation::IDisposer& disposer);
  void Tick() override;

 private:
  void Arrive();
  void PutOutFires();
  void ShowDamage(const DamageReport& report);

  const Services& services_;
  foundation::IDisposer& disposer_;
  std::deque<BattleFire> fires_;  // the last fire goes out first
  std::optional<BattleMoves> moves_;
  float side_ = 1;  // where the last damage number flew: 1 right, -1 left
};

}  // namespace emergencies
