// The first wild card, and where to spend it.
#pragma once

#include "city/HudInterfaces.h"
#include "events/Interfaces.h"
#include "items/Interfaces.h"
#include "tutorials/TutorialModes.h"
#include "tutorials/TutorialSteps.h"

namespace captains {
class CaptainCollectionPanelView;
}

namespace tutorials {

class ChoiceCardsTutorialModel final : public TutorialModel, public foundation::Implements<foundation::IInitializable> {
 public:
  ChoiceCardsTutorialModel(const TutorialDependencies& tutorials, SerialTutorialMode& mode, const TutorialSteps& steps,
                           TutorialArrow& arrow, city::IHudButtons& hud, const panels::IOpenedPanelProvider& panels,
                           items::IGameItemCollectionModel& items, events::ISeasonPassStateProvider* season,
                           foundation::IDisposer& disposer)
      : TutorialModel(TutorialType::ChoiceCardsTutorial, tutorials, mode, disposer),
        steps_(steps),
        arrow_(arrow),
        hud_(hud),
        panels_(panels),
        items_(items),
        season_(season) {}

 private:
  // What a season still owes comes first. Who has met no captain has no way to them yet.
  foundation::Promise<bool> StartEvent(foundation::IDisposer& waiting) override {
    const auto hasAny = [this](items::GameItemType type) {
      std::vector<foundation::Observable<bool>> cards;
      for (const items::IGameItemModel* card : items_.OfType(type)) cards.push_back(card->HasAny());
      return CombineUsingOr(std::move(cards));
    };
    const auto isSettled = season_
                               ? season_->SeasonState().Select([](auto state) { return state != events::SeasonPassState::PendingRewards; })
                               : foundation::Observable<bool>::Return(true);
    return When(waiting,
                CombineUsingAnd(hasAny(items::GameItemType::CaptainChoiceCards), hasAny(items::GameItemType::CaptainCards), isSettled));
  }
  std::vector<TutorialStep> GetTutorialSteps(foundation::IDisposer&) override {
    return {steps_.Dialog(TutorialId(), 0), OpenCaptainsOverview(), steps_.Dialog(TutorialId(), 1)};
  }
  TutorialStep OpenCaptainsOverview() {
    return [this](TutorialStepRun& run) {
      arrow_.ShowAt(run, PartOf(hud_.GetButton(city::HudButtonType::CaptainCollection)), ArrowSize::Small);
      IfTrue(panels_.ObserveIsPanelOpened<captains::CaptainCollectionPanelView>()).Subscribe(run, [&run] { run.Complete(); });
    };
  }

  const TutorialSteps& steps_;
  TutorialArrow& arrow_;
  city::IHudButtons& hud_;
  const panels::IOpenedPanelProvider& panels_;
  items::IGameItemCollectionModel& items_;
  events::ISeasonPassStateProvider* const season_;
};

}  // namespace tutorials
