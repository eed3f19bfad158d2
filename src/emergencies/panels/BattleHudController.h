#pragma once

#include "engine/base/Tween.h"
#include "engine/ui/Widgets.h"
#include "foundation/Forward.h"

namespace emergencies {

struct BattleScreenView;
struct FireEmergencyConfig;
class IFireEmergencyBattleModel;

// How the fight stands: the fire's health, the time, and how strong both sides are.
class BattleHudController final {
 public:
  BattleHudController(BattleScreenView& view, const IFireEmergencyBattleModel& battle, const FireEmergencyConfig& config,
                      const foundation::ILocalizationService& texts, engine::Tweens& tweens, foundation::IDisposer& disposer);

 private:
  void ShowHealth(double health);

  engine::Canvas& view_;
  const IFireEmergencyBattleModel& battle_;
  const FireEmergencyConfig& config_;
  engine::Tweens& tweens_;
  foundation::CustomLifecycle damage_;  // that the bar still shows
};

}  // namespace emergencies
