#pragma once

#include <vector>

#include "captains/Forward.h"
#include "engine/base/Tween.h"
#include "engine/ui/Widgets.h"
#include "foundation/Forward.h"
#include "panels/Forward.h"

namespace emergencies {

class BattleExit;
class BattleScreenViewPool;
struct BattleScreenView;
struct FireEmergencyConfig;
class IBattleContextModel;
class IFireEmergencyBattleModel;

// The cards from which the player chooses captains. They disappear when the arrival starts.
class BattleScreenController final {
 public:
  BattleScreenController(BattleScreenView& view, BattleScreenViewPool& views, engine::Interface& interface, IBattleContextModel& context,
                         const IFireEmergencyBattleModel& battle, captains::ICaptainModelPool& captains, const FireEmergencyConfig& config,
                         BattleExit& exit, const foundation::ILocalizationService& texts, panels::ITextBannerService& banner,
                         engine::Tweens& tweens, foundation::IEventBus& events, foundation::IDisposer& disposer);

 private:
  void ShowCaptain(engine::Button& card, const captains::ICaptainModel& captain);
  bool IsChosen(const captains::ICaptainModel& captain) const;
  void Start();
  void HideSelection();

  engine::Canvas& view_;
  BattleScreenViewPool& views_;
  IBattleContextModel& context_;
  const IFireEmergencyBattleModel& battle_;
  const FireEmergencyConfig& config_;
  const foundation::ILocalizationService& texts_;
  panels::ITextBannerService& banner_;
  engine::Tweens& tweens_;
  foundation::IEventBus& events_;
  foundation::IDisposer& disposer_;
  bool hasStarted_ = false;
};

}  // namespace emergencies
