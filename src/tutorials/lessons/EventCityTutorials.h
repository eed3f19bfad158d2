// Lead the player to an event city: the first time with the guide's words, then with an arrow for each event. Once the list of cities is
// open, the player is free to do anything else.
#pragma once

#include "city/Interfaces.h"
#include "events/Interfaces.h"
#include "hud/Interfaces.h"
#include "tutorials/TutorialModes.h"
#include "tutorials/TutorialSteps.h"

namespace tutorials {

class EventTutorialModel : public TutorialModel, public foundation::Implements<foundation::IInitializable> {
 public:
  struct Services {
    const TutorialDependencies& Tutorials;
    TutorialArrow& Arrow;
    city::IProgressPersistence& Progress;
    const panels::IOpenedPanelProvider& Panels;
    const events::IEventCityFeatureModel& Events;
  };

 protected:
  EventTutorialModel(app::TutorialType id, ITutorialMode& mode, const Services& services, foundation::IDisposer& disposer)
      : TutorialModel(id, services.Tutorials, mode, disposer), services_(services) {}

  // Points at the button that leads into the event, while the list of cities is in front.
  void PointAtEvent(foundation::IDisposer& until) const;
  foundation::Observable<bool> IsListOpen() const;
  foundation::Observable<bool> IsInEventCity() const;

  const Services& services_;
};

class FirstEventCityUnlockTutorialModel final : public EventTutorialModel {
 public:
  FirstEventCityUnlockTutorialModel(SerialTutorialMode& mode, const TutorialSteps& steps, const Services& services,
                                    foundation::IDisposer& disposer)
      : EventTutorialModel(app::TutorialType::FirstEventCityUnlockTutorial, mode, services, disposer),
        mode_(mode),
        steps_(steps),
        arrow_(disposer) {}

 private:
  foundation::Promise<bool> StartEvent(foundation::IDisposer& waiting) override;
  std::vector<TutorialStep> GetTutorialSteps(foundation::IDisposer& tutorial) override;
  TutorialStep LeaveArrow();

  const SerialTutorialMode& mode_;
  const TutorialSteps& steps_;
  foundation::CustomLifecycle arrow_;
};

// Begins with the bubble of an event over the map, which this edition doesn't show.
class CityEventTutorialModel final : public EventTutorialModel {
 public:
  CityEventTutorialModel(ParallelTutorialMode& mode, const Services& services, const hud::IEventCityBubbleViewPool& bubbles,
                         foundation::IDisposer& disposer);

 private:
  foundation::Promise<bool> StartEvent(foundation::IDisposer& waiting) override;
  std::vector<TutorialStep> GetTutorialSteps(foundation::IDisposer& tutorial) override;
  TutorialStep SelectBubble();
  TutorialStep OpenEventCity();

  const hud::IEventCityBubbleViewPool& bubbles_;
};

}  // namespace tutorials
