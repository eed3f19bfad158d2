#include "tutorials/CityUnlockTutorialModel.h"

#include "foundation/Logger.h"

namespace city {
class CitySelectionPanelView;
}

namespace tutorials {

CityUnlockTutorialModel::CityUnlockTutorialModel(TutorialType id, city::CityId city, const CityUnlockTutorialServices& services,
                                                 foundation::IDisposer& disposer)
    : TutorialModel(id, services.Tutorials, services.Mode, disposer),
      services_(services),
      city_(services.Cities.GetSettings(city)),
      cash_(services.Cash.GetPersistence(city_.CostResource).Cash()) {}

foundation::Promise<bool> CityUnlockTutorialModel::StartEvent(foundation::IDisposer& waiting) {
  return When(waiting, cash_.Select([this](double cash) { return cash > city_.Cost; }));
}

std::vector<TutorialStep> CityUnlockTutorialModel::GetTutorialSteps(foundation::IDisposer&) {
  if (services_.Persistence.UnlockedCities().Contains(city_.CityId)) return {};
  return {OpenCitySelectionPanel(), UnlockCity()};
}

TutorialStep CityUnlockTutorialModel::OpenCitySelectionPanel() {
  return [this](TutorialStepRun& run) {
    const auto canPay = [this] { return cash_.Value() >= city_.Cost; };
    services_.Arrow.PointAt(run, While(canPay, PartOf(services_.Hud.GetButton(city::HudButtonType::CitySelection))), ArrowSize::Small,
                            engine::SortingLayer::Default,
                            ArrowSide::Right);  // above it are the stations' bubbles
    IfTrue(services_.Panels.ObserveIsPanelOpened<city::CitySelectionPanelView>()).Subscribe(run, [&run] { run.Complete(); });
  };
}

// Whoever closes the panel is asked again.
TutorialStep CityUnlockTutorialModel::UnlockCity() {
  return [this](TutorialStepRun& run) {
    if (!services_.Options.GetView(city_.CityId))
      services_.Tutorials.Logger.Error("Can't get selection view for fire station with ID {}", static_cast<int>(city_.CityId));
    const auto canPay = [this] { return cash_.Value() >= city_.Cost; };
    services_.Arrow.PointAt(run, While(canPay, [this] { return UnlockButton(); }), ArrowSize::Small, engine::SortingLayer::Panels);
    const auto& unlocked = services_.Persistence.UnlockedCities();
    unlocked.ObserveCountChanged(true).Subscribe(run, [this, &unlocked] {
      if (unlocked.Contains(city_.CityId)) SkipTutorial();  // at once: the player leaves for it in the next frame
    });
    IfFalse(services_.Panels.ObserveIsPanelOpened<city::CitySelectionPanelView>()).Subscribe(run, [&run] { run.Restart(); });
  };
}

std::optional<engine::Rect> CityUnlockTutorialModel::UnlockButton() const {
  engine::Element* const option = services_.Options.GetView(city_.CityId);  // none for a city that isn't listed
  return option ? PartOf(option->Get("unlock"))() : std::nullopt;
}

}  // namespace tutorials
