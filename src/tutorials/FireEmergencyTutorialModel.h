// The first great fire, fought with the first captain, and the chest that it pays.
#pragma once

#include "captains/ChestInterfaces.h"
#include "captains/Interfaces.h"
#include "city/HudInterfaces.h"
#include "emergencies/Interfaces.h"
#include "emergencies/PanelInterfaces.h"
#include "foundation/EventBus.h"
#include "tutorials/TutorialModes.h"
#include "tutorials/TutorialSteps.h"

namespace tutorials {

struct FireEmergencyTutorialServices {
  TutorialArrow& Arrow;
  TutorialInputBlocker& Blocker;
  city::IHudButtons& Hud;
  emergencies::IFireEmergencyFeatureModel& Fires;
  const emergencies::IFireEmergencyUnlockModel& Unlocking;
  emergencies::IFireEmergencyListItemViewPool& Levels;
  emergencies::IFireEmergencyChestSlotViewPool& Slots;
  const emergencies::IBattleScreenViewPool& BattleScreens;
  const emergencies::ICaptainBattleCardViewPool& Cards;
  captains::ICaptainModelPool& Captains;
  captains::IOpenChestFeedbackModel& ChestFeedback;
  const panels::IOpenedPanelProvider& Panels;
  foundation::IEventBus& Events;
  foundation::IDispatcher& Dispatcher;
};

class FireEmergencyTutorialModel final : public TutorialModel, public foundation::Implements<foundation::IInitializable> {
 public:
  FireEmergencyTutorialModel(const TutorialDependencies& tutorials, SerialTutorialMode& mode, const TutorialSteps& steps,
                             const FireEmergencyTutorialServices& services, foundation::IDisposer& disposer)
      : TutorialModel(TutorialType::FireEmergencyTutorial, tutorials, mode, disposer),
        steps_(steps),
        services_(services),
        hasMetCaptains_(tutorials.Completed.IsCompleted(TutorialType::CaptainTutorial)) {}

 private:
  foundation::Promise<bool> StartEvent(foundation::IDisposer& waiting) override;
  std::vector<TutorialStep> GetTutorialSteps(foundation::IDisposer& tutorial) override;
  bool HasFought() const;
  emergencies::IFireEmergencyChestSlotModel* FirstChest() const;  // null: none was won

  TutorialStep OpenPanel();
  TutorialStep SelectLevel();
  TutorialStep StartBattleSetup();
  TutorialStep SelectCaptain();
  TutorialStep StartBattle();
  TutorialStep WaitForBattleFinish();
  TutorialStep CloseBattleResultPanel();
  TutorialStep EndWithoutChest();
  TutorialStep SelectFirstChestSlot();
  TutorialStep GiveCashForChest();
  TutorialStep OpenChest();

  // Until it brings the event.
  template <class Event>
  void AskForTap(TutorialStepRun& run, engine::Element& target);
  // Begins anew when the panel that it points at is gone, as when a new day has begun. Then it ends, if he has fought meanwhile.
  template <class Panel>
  void RestartWithout(TutorialStepRun& run);

  const TutorialSteps& steps_;
  const FireEmergencyTutorialServices& services_;
  const foundation::ReactiveProperty<bool>& hasMetCaptains_;
};

}  // namespace tutorials
