#pragma once

#include "captains/Forward.h"
#include "city/Forward.h"
#include "engine/ui/Widgets.h"
#include "foundation/Forward.h"
#include "panels/Forward.h"

namespace emergencies {

class FireEmergencyChestSlotConfirmationPanelController;
class IFireEmergencyChestQueueModel;
class IFireEmergencyChestSlotModel;
class IFireEmergencyFeatureModel;

// Shows the chest slots in a panel.
class FireEmergencyChestInventoryController final {
 public:
  FireEmergencyChestInventoryController(engine::Interface& interface, IFireEmergencyFeatureModel& emergencies,
                                        const IFireEmergencyChestQueueModel& queue,
                                        FireEmergencyChestSlotConfirmationPanelController& panel, const captains::ChestsConfig& chests,
                                        const city::CitySettingsBase& city, const foundation::ILocalizationService& texts,
                                        panels::ITextBannerService& banner, foundation::IEventBus& events)
      : interface_(interface),
        emergencies_(emergencies),
        queue_(queue),
        panel_(panel),
        chests_(chests),
        city_(city),
        texts_(texts),
        banner_(banner),
        events_(events) {}

  void Show(foundation::IDisposer& open, engine::Element& list) const;

 private:
  void ShowSlot(engine::Button& tile, IFireEmergencyChestSlotModel& slot) const;
  void Click(IFireEmergencyChestSlotModel& slot) const;

  engine::Interface& interface_;
  IFireEmergencyFeatureModel& emergencies_;
  const IFireEmergencyChestQueueModel& queue_;
  FireEmergencyChestSlotConfirmationPanelController& panel_;
  const captains::ChestsConfig& chests_;
  const city::CitySettingsBase& city_;
  const foundation::ILocalizationService& texts_;
  panels::ITextBannerService& banner_;
  foundation::IEventBus& events_;
};

}  // namespace emergencies
