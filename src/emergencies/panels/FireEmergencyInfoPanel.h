// Details of one fire: its strength, its rewards, and the button that leads to the battle.
#pragma once

#include "captains/Forward.h"
#include "emergencies/PanelInterfaces.h"
#include "foundation/Forward.h"
#include "panels/Forward.h"
#include "panels/Panel.h"

namespace emergencies {

class IFireEmergencyBattleRewardStrategy;
class IFireEmergencyData;
class IFireEmergencyFeatureModel;
class IFireSeason;

class FireEmergencyInfoPanelView final : public panels::PanelView {
 public:
  static constexpr const char* Template = "fire_emergency_info_panel";
  using PanelView::PanelView;
};

class FireEmergencyInfoPanelController final : public panels::PanelController<FireEmergencyInfoPanelView> {
 public:
  FireEmergencyInfoPanelController(const panels::PanelControllerDependencies& panels, foundation::IDisposer& disposer,
                                   IFireEmergencyFeatureModel& emergencies, const IFireEmergencyData& data,
                                   const IFireEmergencyBattleRewardStrategy& rewards, const IFireSeason& season,
                                   const captains::ChestsConfig& chests, panels::IScreenTransitionService& transition,
                                   foundation::IEventBus& events)
      : PanelController(panels, disposer, panels::PanelOpenStrategy::OpenOnTop),
        emergencies_(emergencies),
        data_(data),
        rewards_(rewards),
        season_(season),
        chests_(chests),
        transition_(transition),
        events_(events) {}

  void OpenForLevel(int level);  // must be the current level

 private:
  void InitializeView() override;
  void ShowContent(foundation::IDisposer& open) override;

  IFireEmergencyFeatureModel& emergencies_;
  const IFireEmergencyData& data_;
  const IFireEmergencyBattleRewardStrategy& rewards_;
  const IFireSeason& season_;
  const captains::ChestsConfig& chests_;
  panels::IScreenTransitionService& transition_;
  foundation::IEventBus& events_;
  int level_ = 0;
};

}  // namespace emergencies
