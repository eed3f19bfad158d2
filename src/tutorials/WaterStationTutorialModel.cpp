#include "tutorials/WaterStationTutorialModel.h"

namespace tutorials {
namespace {

constexpr station::AreaId WaterStation{1, station::AreaType::WaterStationPlatform};
constexpr int Tower = 1, Pump = 2;  // as their table numbers them

}  // namespace

foundation::Promise<bool> WaterStationTutorialModel::StartEvent(foundation::IDisposer& waiting) {
  // Who hasn't been there yet begins every visit with a view over the city, whichever it is.
  camera_.FocusOn(cameraPosition_.GetScreenCenterFloorPosition(), 1, city::CameraZoomLevel::Max);
  if (!waterStation_ || !bubble_) return Never();
  return When(waiting, game_.IsGameIdle());
}

std::vector<TutorialStep> WaterStationTutorialModel::GetTutorialSteps(foundation::IDisposer&) {
  const auto dialog = [this](int textId) { return steps_.Dialog(TutorialId(), textId); };
  return {
      dialog(0),
      NavigateToWaterStation(),
      dialog(1),
      steps_.SelectArea(WaterStation),
      SelectPump(),
      steps_.GiveMissingCashForItem(WaterStation, Pump),
      steps_.UpgradeItem(WaterStation, Pump),
      dialog(2),
      steps_.SelectItem(WaterStation, Tower),
      steps_.GiveMissingCashForItem(WaterStation, Tower),
      steps_.UpgradeItem(WaterStation, Tower),
      dialog(3),
  };
}

TutorialStep WaterStationTutorialModel::NavigateToWaterStation() {
  return [this](TutorialStepRun& run) {
    occursOnce_.ShouldShowFirestationsHUD().Set(true);  // the bubble is among those of the stations
    arrow_.ShowAt(run, PartOf(bubble_->TutorialAnchor()), ArrowSize::Small);
    CombineLatest(bubble_->BubbleButton().OnButtonClicked(), waterStation_->IsInCameraProximity())
        .Subscribe(run, [&run](foundation::Unit, bool isThere) {
          if (isThere) run.Complete();
        });
  };
}

TutorialStep WaterStationTutorialModel::SelectPump() {
  return [this](TutorialStepRun& run) {
    areaInfoPanel_.SelectedItemId().Set(Pump);
    run.Complete();
  };
}

}  // namespace tutorials
