// The day's fires and the chests that were won in them. The panel closes for a battle and opens again after it.
#pragma once

#include "captains/Forward.h"
#include "emergencies/Interfaces.h"
#include "emergencies/PanelInterfaces.h"
#include "foundation/ContextParts.h"
#include "income/Forward.h"
#include "panels/Forward.h"
#include "panels/Panel.h"

namespace emergencies {

class FireEmergencyChestInventoryController;
class FireEmergencyInfoPanelController;
class IFireSeason;

class FireEmergencyPanelView final : public panels::PanelView {
 public:
  static constexpr const char* Template = "fire_emergency_panel";
  using PanelView::PanelView;
};

class FireEmergencyPanelController final : public panels::PanelController<FireEmergencyPanelView>,
                                           public foundation::Implements<IFireEmergencyListItemViewPool, IFireEmergencyChestSlotViewPool> {
 public:
  struct Services {
    const IFireEmergencyData& Data;
    const IFireEmergencyUnlockModel& Unlocking;
    const FireEmergencyChestInventoryController& Inventory;
    FireEmergencyInfoPanelController& Info;
    const IFireSeason& Season;
    const captains::ChestsConfig& Chests;
    income::IIdleCashModel& IdleCash;
    panels::ITextBannerService& Banner;
    foundation::IDispatcher& Dispatcher;
  };

  FireEmergencyPanelController(const Services& services, const panels::PanelControllerDependencies& panels, foundation::IDisposer& disposer,
                               IFireEmergencyFeatureModel& emergencies)
      : PanelController(panels, disposer), services_(services), emergencies_(emergencies) {}

  engine::Element* GetViewByLevel(int level) override { return Row("levels", level - services_.Data.Levels().front()); }
  engine::Element* GetView(int slotIndex) override { return Row("chests", slotIndex); }

 private:
  void InitializeView() override;
  void ShowContent(foundation::IDisposer& open) override;
  void BringNextIntoSight();
  void ShowDay(foundation::IDisposer& open);
  void ShowLevel(engine::Button& row, int level);
  void ShowWhatIsMissing(foundation::IDisposer& open);
  engine::Element* Row(std::string_view list, int index);

  const Services& services_;
  IFireEmergencyFeatureModel& emergencies_;
};

}  // namespace emergencies
