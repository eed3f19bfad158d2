#pragma once

#include "captains/Interfaces.h"
#include "foundation/ReactiveProperty.h"

namespace engine {
class Interface;
}
namespace events {
class ICurrentSeasonPassProvider;
class ISeasonPassData;
class ISeasonPassPanelModel;
}  // namespace events
namespace foundation {
class ILocalizationService;
}

namespace captains {

// The captain of the season, first in the list of those for a room if he would work there. A tap shows how far the way to him is.
class SeasonCaptainOffer final {
 public:
  SeasonCaptainOffer(engine::Element& list, station::AreaType room, engine::Interface& interface, ICaptainModelPool& captains,
                     const ICaptainEffectsVisualResourcesProvider& effects, const events::ICurrentSeasonPassProvider& season,
                     const events::ISeasonPassData& data, events::ISeasonPassPanelModel& panel,
                     const foundation::ILocalizationService& texts, foundation::IDisposer& disposer);

  const foundation::ReactiveProperty<bool>& IsVisible() const { return isVisible_; }

 private:
  foundation::ReactiveProperty<bool> isVisible_;
};

using SeasonCaptainOfferFactory = foundation::Factory<SeasonCaptainOffer(engine::Element& list, station::AreaType, foundation::IDisposer&)>;

}  // namespace captains
