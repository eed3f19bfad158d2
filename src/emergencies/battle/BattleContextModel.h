#pragma once

#include "captains/Forward.h"
#include "emergencies/BattleInterfaces.h"
#include "foundation/ContextParts.h"
#include "foundation/Localization.h"
#include "foundation/Subject.h"
#include "panels/Interfaces.h"

namespace emergencies {

class BattleContextModel final : public foundation::Implements<IBattleContextModel> {
 public:
  BattleContextModel(IFireEmergencyBattleModel& battle, captains::ICaptainModelPool& captains,
                     const foundation::ILocalizationService& texts, panels::ITextBannerService& banner)
      : battle_(battle), captains_(captains), texts_(texts), banner_(banner) {}

  const foundation::IObservable<foundation::Unit>& OnBattleIntroAnimationStarted() const override { return onIntroStarted_; }
  bool CanStartBattle() const override;
  int FreePlaces() const override;
  void ToggleCaptain(int captainId) override;
  void StartBattleIntroAnimation() override;
  void StartBattle() override { battle_.StartBattle(); }

 private:
  IFireEmergencyBattleModel& battle_;
  captains::ICaptainModelPool& captains_;
  const foundation::ILocalizationService& texts_;
  panels::ITextBannerService& banner_;
  foundation::Subject<> onIntroStarted_;
  bool hasIntroStarted_ = false;
};

}  // namespace emergencies
