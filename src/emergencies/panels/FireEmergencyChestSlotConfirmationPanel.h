// Details of a won chest: its contents, its unlock time, and a button whose text says what it does.
#pragma once

#include "captains/Forward.h"
#include "city/Forward.h"
#include "emergencies/panels/ChestSlotState.h"
#include "panels/Panel.h"

namespace emergencies {

class WonChests;

class FireEmergencyChestSlotConfirmationPanelView final : public panels::PanelView {
 public:
  static constexpr const char* Template = "chest_slot_panel";
  using PanelView::PanelView;
};

class FireEmergencyChestSlotConfirmationPanelController final
    : public panels::PanelController<FireEmergencyChestSlotConfirmationPanelView> {
 public:
  FireEmergencyChestSlotConfirmationPanelController(const panels::PanelControllerDependencies& panels, foundation::IDisposer& disposer,
                                                    const IFireEmergencyChestQueueModel& queue, WonChests& chests,
                                                    const captains::IChestVisualResourcesProvider& looks,
                                                    const city::CitySettingsBase& city)
      : PanelController(panels, disposer, panels::PanelOpenStrategy::OpenOnTop),
        queue_(queue),
        chests_(chests),
        looks_(looks),
        city_(city) {}

  void OpenForChestSlot(IFireEmergencyChestSlotModel& slot);  // the slot must hold a chest

 private:
  void ShowContent(foundation::IDisposer& open) override;
  foundation::Observable<std::string> ObserveTimeText() const;
  foundation::Observable<std::string> ObserveButtonText(ChestSlotState state) const;
  void Click();

  const IFireEmergencyChestQueueModel& queue_;
  WonChests& chests_;
  const captains::IChestVisualResourcesProvider& looks_;
  const city::CitySettingsBase& city_;
  IFireEmergencyChestSlotModel* slot_ = nullptr;
  ChestSlotState state_{};
  foundation::Ref<engine::Tween> pause_;  // after each change of the button's action, so that a double tap doesn't pay
};

}  // namespace emergencies
