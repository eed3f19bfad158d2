#include "emergencies/panels/FireEmergencyChestSlotConfirmationPanel.h"

#include "captains/ChestInterfaces.h"
#include "emergencies/chests/WonChests.h"

namespace emergencies {

using enum ChestSlotState;
using engine::Label;
using foundation::Observable;

void FireEmergencyChestSlotConfirmationPanelController::OpenForChestSlot(IFireEmergencyChestSlotModel& slot) {
  slot_ = &slot;
  Open();
}

void FireEmergencyChestSlotConfirmationPanelController::ShowContent(foundation::IDisposer& open) {
  looks_.ShowChest(open, View().Canvas(), slot_->ChestId().Value().value());
  View().Get<Label>("time").SetText(open, ObserveTimeText());

  const Observable<ChestSlotState> state = ObserveState(*slot_, queue_);
  auto& button = View().Get<engine::Button>("purchase");
  button.Get<Label>("label").SetText(open, state.SelectLatest([this](ChestSlotState now) { return ObserveButtonText(now); }));
  CombineLatest(state, slot_->CanSkip()).Subscribe(open, [&button](ChestSlotState now, bool canPay) {
    button.SetState("payable", canPay || now == Done || now == CanBeStarted || now == CanBeQueued);
  });
  state.Subscribe(open, [this](ChestSlotState now) { state_ = now; });
  const auto pause = [this, &open](double seconds) { pause_ = Tweens().Begin(open).Wait(seconds).Unscaled(); };
  pause(0.4);
  state.Skip(1).Subscribe(open, [pause] { pause(1); });
  button.OnButtonClicked().Subscribe(open, [this] {
    if (!pause_) Click();
  });
}

Observable<std::string> FireEmergencyChestSlotConfirmationPanelController::ObserveTimeText() const {
  return slot_->UnlockState().SelectLatest([this](FireEmergencyChestSlotUnlockState state) {
    const foundation::ILocalizationService& texts = LocalizationService();
    if (state == FireEmergencyChestSlotUnlockState::UnlockFinished) return texts.ObserveText("TimerDone");
    const Observable<double> seconds = state == FireEmergencyChestSlotUnlockState::Unlocking
                                           ? slot_->RemainingSeconds().AsObservable()
                                           : Observable<double>::Return(slot_->UnlockTimeInSeconds());
    return ObserveClock(texts, seconds, {.Units = 3});
  });
}

Observable<std::string> FireEmergencyChestSlotConfirmationPanelController::ObserveButtonText(ChestSlotState state) const {
  const foundation::ILocalizationService& texts = LocalizationService();
  if (state == CanBeStarted) return texts.ObserveText("StartButton");
  if (state == CanBeQueued) return texts.ObserveText("FireEmergencyChestSlotQueue");
  if (state == Done) return texts.ObserveText("OpenButton");
  return ObserveOffer(texts, "OpenButton", *slot_, city_);
}

void FireEmergencyChestSlotConfirmationPanelController::Click() {
  if (state_ == CanBeStarted) return slot_->StartUnlocking();
  if (state_ == CanBeQueued) return slot_->EnqueueChest();
  if (state_ != Done) {
    if (!chests_.CanBeOpened()) return;
    if (!slot_->CanSkip().Value()) return chests_.TellNotEnoughCash();
    slot_->SkipUnlock();
  }
  Close(false);
  slot_->OpenChest();
}

}  // namespace emergencies
