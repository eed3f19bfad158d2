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

// Who comes along to the fire? The cards of all captains, until they are on their way.
class BattleScreenController final {
 public:
  struct Services {
    BattleScreenView& View;
    BattleScreenViewPool& Views;
    engine::Interface& Interface;
    IBattleContextModel& Context;
    const IFireEmergencyBattleModel& Battle;
    captains::ICaptainModelPool& Captains;
    const FireEmergencyConfig& Config;
    BattleExit& Exit;
    const foundation::ILocalizationService& Texts;
    panels::ITextBannerService& Banner;
    engine::Tweens& Tweens;
    foundation::IEventBus& Events;
  };

  BattleScreenController(const Services& services, foundation::IDisposer& disposer);

 private:
  void ShowCaptain(engine::Button& card, const captains::ICaptainModel& captain);
  void TakeTheStrongest(const std::vector<captains::ICaptainModel*>& strongestFirst);
  bool IsChosen(const captains::ICaptainModel& captain) const;
  void Start();
  void HideSelection();

  const Services& services_;
  engine::Canvas& view_;
  foundation::IDisposer& disposer_;
  bool hasStarted_ = false;
};

}  // namespace emergencies
