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
  CityController(const BattleScene& scene, engine::World& world, engine::Models& models, IBattleContextModel& context,
                 const IFireEmergencyBattleModel& battle, city::ICameraSwitchingModel& cameras, engine::Interface& interface,
                 panels::OverTheMap& map, engine::Tweens& tweens, const foundation::IFrameTimeProvider& time, foundation::ILogger& logger,
                 foundation::IDisposer& disposer);
  void Tick() override;

 private:
  void Arrive();
  void PutOutFires();
  void ShowDamage(const DamageReport& report);

  const BattleScene& scene_;
  engine::World& world_;
  engine::Models& models_;
  IBattleContextModel& context_;
  const IFireEmergencyBattleModel& battle_;
  city::ICameraSwitchingModel& cameras_;
  engine::Interface& interface_;
  panels::OverTheMap& map_;
  engine::Tweens& tweens_;
  const foundation::IFrameTimeProvider& time_;
  foundation::ILogger& logger_;
  foundation::IDisposer& disposer_;
  std::deque<BattleFire> fires_;  // the last fire goes out first
  std::optional<BattleMoves> moves_;
  float side_ = 1;  // where the last damage number flew: 1 right, -1 left
};

}  // namespace emergencies
