#pragma once

#include "captains/Interfaces.h"
#include "captains/duty/EventCaptainOffer.h"
#include "captains/duty/MoveCaptainPanel.h"

namespace engine {
class Button;
class Interface;
}  // namespace engine
namespace shop {
class IShopModel;
}

namespace captains {

class CaptainAssignmentTabController {
 public:
  CaptainAssignmentTabController(engine::Element& tab, station::AreaId area, engine::Interface& interface, ICaptainModelPool& captains,
                                 const ICaptainEffectsVisualResourcesProvider& effects, MoveCaptainPanelController& movePanel,
                                 const CaptainPlaces& places, const EventCaptainOfferFactory& offers,
                                 const foundation::ILocalizationService& texts, shop::IShopModel* shop, foundation::IDisposer& disposer);

 private:
  void ShowAssigned(engine::Element& assigned);
  void ShowCaptain(engine::Element& assigned, ICaptainModel& captain, foundation::IDisposer& shown);
  void ShowOption(engine::Element& row, ICaptainModel& captain);
  void SortOptions();
  bool CanWorkHere(ICaptainModel& captain) const;
  void Assign(ICaptainModel& captain);

  const station::AreaId area_;
  ICaptainModelPool& captains_;
  const ICaptainEffectsVisualResourcesProvider& effects_;
  MoveCaptainPanelController& movePanel_;
  const CaptainPlaces& places_;
  const foundation::ILocalizationService& texts_;
  foundation::IDisposer& disposer_;
  std::vector<std::pair<ICaptainModel*, engine::Element*>> options_;
};

}  // namespace captains
