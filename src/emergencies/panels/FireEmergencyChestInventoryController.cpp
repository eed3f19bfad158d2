#include "emergencies/panels/FireEmergencyChestInventoryController.h"

#include "captains/ChestInterfaces.h"
#include "emergencies/panels/ChestSlotState.h"
#include "emergencies/panels/FireEmergencyChestSlotConfirmationPanel.h"
#include "emergencies/panels/ShowOne.h"
#include "foundation/EventBus.h"

namespace emergencies {

using engine::Button;
using engine::Label;

void FireEmergencyChestInventoryController::Show(foundation::IDisposer& open, engine::Element& list) const {
  ShowRows<Button>(open, interface_, list, "chest_slot", emergencies_.ChestSlots(),
                   [this](Button& tile, IFireEmergencyChestSlotModel* slot) { ShowSlot(tile, *slot); });
}

void FireEmergencyChestInventoryController::ShowSlot(Button& tile, IFireEmergencyChestSlotModel& slot) const {
  ObserveState(slot, queue_).Subscribe(tile, [&tile](ChestSlotState state) { ShowOne(tile, state); });
  slot.ChestId().Subscribe(tile, [this, &image = tile.Get<engine::Image>("chest")](std::optional<int> chest) {
    image.SetVisible(chest.has_value());
    if (chest) image.SetIcon(chests_.GetChestSettings(*chest).Icon);
  });
  tile.Get<Label>("timer").SetText(tile, ObserveClock(texts_, slot.RemainingSeconds()));
  tile.Get<Label>("cost").SetText(tile, ObserveOffer(texts_, "OpenNow", slot, city_));
  tile.OnButtonClicked().Subscribe(tile, [this, &slot] { Click(slot); });
}

void FireEmergencyChestInventoryController::Click(IFireEmergencyChestSlotModel& slot) const {
  if (!slot.ChestId().Value())
    return banner_.ShowBanner([&texts = texts_] { return texts.GetTranslation("CompleteLevelsGetChestsBanner"); });
  if (slot.UnlockState().Value() == FireEmergencyChestSlotUnlockState::UnlockFinished) return slot.OpenChest();
  events_.Publish(FireEmergencyEvents::OpenedChestSlotConfirmation{slot.SlotIndex()});
  panel_.OpenForChestSlot(slot);
}

}  // namespace emergencies
