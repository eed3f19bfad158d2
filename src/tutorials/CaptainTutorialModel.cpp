#include "tutorials/CaptainTutorialModel.h"

#include "foundation/ReactiveExtensions.h"

namespace tutorials {
namespace {

constexpr station::AreaId Garage{1, station::AreaType::Garage};
constexpr int Captain = 1;

}  // namespace

CaptainTutorialModel::CaptainTutorialModel(const TutorialDependencies& tutorials, SerialTutorialMode& mode, const TutorialSteps& steps,
                                           const CaptainTutorialServices& services, foundation::IDisposer& disposer)
    : TutorialModel(TutorialType::CaptainTutorial, tutorials, mode, disposer),
      steps_(steps),
      services_(services),
      captain_(services.Captains.GetCaptain(Captain)) {}

foundation::Promise<bool> CaptainTutorialModel::StartEvent(foundation::IDisposer& waiting) {
  if (captain_.Owned().Value()) return foundation::Promise<bool>::Resolve(false);
  const auto& needed = services_.Config.GetUpgradeCountUnlockCondition(TutorialUnlockType::CaptainTutorial);
  const auto isAbove = [](int count) { return [count](int upgrades) { return upgrades > count; }; };
  return When(waiting,
              CombineUsingAnd(services_.Upgrades.GetTotalItemUpgrades(city::CityId::IdleCity).Select(isAbove(needed.TotalUpgradesCount)),
                              services_.Upgrades.GetAreaItemUpgrades(city::CityId::IdleCity, station::AreaType::Garage)
                                  .Select(isAbove(needed.GarageUpgradesCount)),
                              services_.OccursOnce.RateUsShownAtLeastOnce()));
}

std::vector<TutorialStep> CaptainTutorialModel::GetTutorialSteps(foundation::IDisposer&) {
  const auto dialog = [this](int textId) { return steps_.Dialog(TutorialId(), textId); };
  return {
      OpenChest(),
      dialog(1),
      steps_.FocusArea(Garage),
      steps_.SelectArea(Garage),
      steps_.SelectAreaInfoPanelTab(city::AreaInfoPanelTabType::Captain),
      AssignCaptain(),
      dialog(3),
  };
}

// He turns the cards himself.
TutorialStep CaptainTutorialModel::OpenChest() {
  return [this](TutorialStepRun& run) {
    services_.Blocker.Interrupt(run);
    services_.ChestFeedback.OnFeedbackComplete().Subscribe(run, [&run] { run.Complete(); });
    services_.ChestFeedback.SetDeferFeedback(true);
    services_.Chests.AvailableTutorialChest().Set(captains::TutorialChestType::InitialTutorialChest);
    services_.Chests.PurchaseTutorialChest();
    services_.ChestFeedback.SetDeferFeedback(false);
    services_.ChestFeedback.TryShowDeferredFeedback(captains::TutorialChestId);
  };
}

TutorialStep CaptainTutorialModel::AssignCaptain() {
  return [this](TutorialStepRun& run) {
    IfTrue(captain_.IsAssigned()).Subscribe(run, [&run] { run.Complete(); });
    if (captain_.IsAssigned().Value()) return;
    engine::Element& option = *services_.Options.GetView(Captain);
    KeepInSight(run, option);
    services_.Arrow.ShowAt(run, PartOf(option.Get("assign")), ArrowSize::Small);
  };
}

}  // namespace tutorials
