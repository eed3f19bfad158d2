#include "tutorials/FireEmergencyTutorialModel.h"

#include <algorithm>

#include "foundation/FrameOperators.h"

namespace tutorials {
namespace {

constexpr int BattleLevel = 1, Captain = 1;

}  // namespace

using emergencies::FireEmergencyEvents;

foundation::Promise<bool> FireEmergencyTutorialModel::StartEvent(foundation::IDisposer& waiting) {
  return When(waiting, CombineUsingAnd(services_.Unlocking.Unlocked(), hasMetCaptains_, services_.Captains.GetCaptain(Captain).Owned()));
}

std::vector<TutorialStep> FireEmergencyTutorialModel::GetTutorialSteps(foundation::IDisposer&) {
  if (HasFought()) return {};  // he has found out by himself
  const auto dialog = [this](int textId) { return steps_.Dialog(TutorialId(), textId); };
  return {
      dialog(0),
      OpenPanel(),
      dialog(1),
      SelectLevel(),
      StartBattleSetup(),
      SelectCaptain(),
      StartBattle(),
      WaitForBattleFinish(),
      CloseBattleResultPanel(),
      EndWithoutChest(),
      dialog(2),
      SelectFirstChestSlot(),
      GiveCashForChest(),
      OpenChest(),
      dialog(3),
  };
}

bool FireEmergencyTutorialModel::HasFought() const {
  return services_.Fires.MedalCount().Value() > 0 || services_.Fires.CurrentLevel().Value() != BattleLevel || FirstChest();
}

emergencies::IFireEmergencyChestSlotModel* FireEmergencyTutorialModel::FirstChest() const {
  const auto& slots = services_.Fires.ChestSlots();
  const auto found = std::ranges::find_if(slots, [](const auto* slot) { return slot->ChestId().Value().has_value(); });
  return found == slots.end() ? nullptr : *found;
}

template <class Event>
void FireEmergencyTutorialModel::AskForTap(TutorialStepRun& run, engine::Element& target) {
  KeepInSight(run, target);
  services_.Arrow.ShowAt(run, PartOf(target), ArrowSize::Small);
  services_.Events.OnEvent<Event>().Subscribe(run, [&run](const Event&) { run.Complete(); });
}

template <class Panel>
void FireEmergencyTutorialModel::RestartWithout(TutorialStepRun& run) {
  constexpr int QuietFrames = 5;  // it may only make room for what he asked for
  IfFalse(ThrottleFrame(services_.Panels.ObserveIsPanelOpened<Panel>(), QuietFrames, services_.Dispatcher)).Subscribe(run, [&run] {
    run.Restart();
  });
}

TutorialStep FireEmergencyTutorialModel::OpenPanel() {
  return [this](TutorialStepRun& run) {
    services_.Arrow.ShowAt(run, PartOf(services_.Hud.GetButton(city::HudButtonType::FireEmergency)), ArrowSize::Small);
    IfTrue(services_.Panels.ObserveIsPanelOpened<emergencies::FireEmergencyPanelView>()).Subscribe(run, [&run] { run.Complete(); });
  };
}

TutorialStep FireEmergencyTutorialModel::SelectLevel() {
  return [this](TutorialStepRun& run) {
    AskForTap<FireEmergencyEvents::OpenedFireEmergencyInfoPanel>(run, *services_.Levels.GetViewByLevel(BattleLevel));
    RestartWithout<emergencies::FireEmergencyPanelView>(run);
  };
}

TutorialStep FireEmergencyTutorialModel::StartBattleSetup() {
  return [this](TutorialStepRun& run) {
    AskForTap<FireEmergencyEvents::OpenedCaptainSelection>(run, services_.Panels.OpenPanels().Peek()->Get("start"));
    RestartWithout<emergencies::FireEmergencyInfoPanelView>(run);
  };
}

TutorialStep FireEmergencyTutorialModel::SelectCaptain() {
  return [this](TutorialStepRun& run) {
    engine::Element& card = *services_.Cards.GetView(Captain);
    if (card.HasState("selected")) return run.Complete();
    KeepInSight(run, card);
    services_.Arrow.ShowAt(run, PartOf(card), ArrowSize::Small);
    services_.Events.OnEvent<FireEmergencyEvents::ToggledCaptainInBattle>()
        .Where([](const auto& toggled) { return toggled.CaptainId == Captain && toggled.Added; })
        .Subscribe(run, [&run](const auto&) { run.Complete(); });
  };
}

TutorialStep FireEmergencyTutorialModel::StartBattle() {
  return [this](TutorialStepRun& run) {
    AskForTap<FireEmergencyEvents::StartBattleClicked>(run, services_.BattleScreens.CurrentlyOpen().Value()->Get("start"));
  };
}

TutorialStep FireEmergencyTutorialModel::WaitForBattleFinish() {
  return [this](TutorialStepRun& run) {
    services_.Events.OnEvent<FireEmergencyEvents::CompletedBattle>().Subscribe(run, [&run](const auto&) { run.Complete(); });
  };
}

// Whoever has lost finds only the way back.
TutorialStep FireEmergencyTutorialModel::CloseBattleResultPanel() {
  return [this](TutorialStepRun& run) {
    IfTrue(services_.Panels.ObserveIsPanelOpened<emergencies::FireEmergencyBattleResultPanelView>()).Subscribe(run, [this, &run] {
      const panels::PanelView& result = *services_.Panels.OpenPanels().Peek();
      const ScreenPart goOn = PartOf(result.Get("continue")), back = PartOf(result.Get("back"));
      services_.Arrow.ShowAt(
          run, [goOn, back] { return goOn() ? goOn() : back(); }, ArrowSize::Small);
    });
    IfFalse(services_.Fires.IsInBattleContext()).Subscribe(run, [&run] { run.Complete(); });
  };
}

TutorialStep FireEmergencyTutorialModel::EndWithoutChest() {
  return [this](TutorialStepRun& run) { FirstChest() ? run.Complete() : SkipTutorial(); };
}

TutorialStep FireEmergencyTutorialModel::SelectFirstChestSlot() {
  return [this](TutorialStepRun& run) {
    AskForTap<FireEmergencyEvents::OpenedChestSlotConfirmation>(run, *services_.Slots.GetView(FirstChest()->SlotIndex()));
    RestartWithout<emergencies::FireEmergencyPanelView>(run);
  };
}

TutorialStep FireEmergencyTutorialModel::GiveCashForChest() {
  return [this](TutorialStepRun& run) {
    steps_.GiveCash(FirstChest()->SkipUnlockCost().Value());
    run.Complete();
  };
}

TutorialStep FireEmergencyTutorialModel::OpenChest() {
  return [this](TutorialStepRun& run) {
    auto& pointing = foundation::MakeOwned<foundation::CustomLifecycle>(run);
    services_.Arrow.ShowAt(pointing, PartOf(services_.Panels.OpenPanels().Peek()->Get("purchase")), ArrowSize::Small);
    services_.Events.OnEvent<FireEmergencyEvents::OpenedChest>().Subscribe(run, [this, &run, &pointing](const auto&) {
      pointing.Reset();
      services_.Blocker.Interrupt(run);  // he turns the cards
      services_.ChestFeedback.OnFeedbackComplete().Subscribe(run, [&run] { run.Complete(); });
    });
  };
}

}  // namespace tutorials
