#pragma once

#include <deque>

#include "emergencies/battle/BattleFire.h"
#include "emergencies/battle/BattleMoves.h"
#include "emergencies/battle/BattleScene.h"
#include "foundation/Context.h"
#include "foundation/FrameTime.h"
#include "panels/Interfaces.h"

namespace emergencies {

// The fight at the burning house, from the truck's arrival on.
class CityController final : public foundation::Implements<foundation::ITickable> {
 public:
  CityController(const BattleScene& scene, engine::World& world, engine::Models& models, IBattleContextModel& context,
                 const IFireEmergencyBattleModel& battle, city::ICameraSwitchingModel& cameras, panels::IFloatingTextSpawner& texts,
                 const foundation::IFrameTimeProvider& time, foundation::IDisposer& disposer);
  void Tick() override;

 private:
  void Arrive();
  void ShowDamage(const DamageReport& report);

  const BattleScene& scene_;
  engine::World& world_;
  engine::Models& models_;
  IBattleContextModel& context_;
  const IFireEmergencyBattleModel& battle_;
  city::ICameraSwitchingModel& cameras_;
  panels::IFloatingTextSpawner& texts_;
  const foundation::IFrameTimeProvider& time_;
  foundation::IDisposer& disposer_;
  std::deque<BattleFire> fires_;  // the last one goes out first
  std::optional<BattleMoves> moves_;
};

}  // namespace emergencies
