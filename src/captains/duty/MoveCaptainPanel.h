// Asks before a captain leaves a room for another one.
#pragma once

#include "captains/Interfaces.h"
#include "panels/Panel.h"

namespace city {
class IActiveCityIdProvider;
class ICitySettingsProvider;
}  // namespace city

namespace captains {

// How the places of captains are called.
class CaptainPlaces {
 public:
  CaptainPlaces(const city::ICitySettingsProvider& cities, const city::AreaInfoPanelConfig& rooms, city::IActiveCityIdProvider& city,
                const foundation::ILocalizationService& texts);

  std::string Icon(station::AreaType room) const { return rooms_.GetAreaSettings(room).Icon; }
  std::string RoomName(const CaptainAssignment& place) const;
  std::string StationName(const CaptainAssignment& place) const;
  CaptainAssignment Here(const station::AreaId& area) const { return {city_, area}; }  // in the city on show

 private:
  const city::ICitySettingsProvider& cities_;
  const city::AreaInfoPanelConfig& rooms_;
  const city::CityId city_;
  const foundation::ILocalizationService& texts_;
};

class MoveCaptainPanelView final : public panels::PanelView {
 public:
  static constexpr const char* Template = "move_captain_panel";
  using PanelView::PanelView;
};

class MoveCaptainPanelController final : public panels::PanelController<MoveCaptainPanelView> {
 public:
  MoveCaptainPanelController(const panels::PanelControllerDependencies& panels, foundation::IDisposer& disposer,
                             ICaptainModelPool& captains, const CaptainPlaces& places)
      : PanelController(panels, disposer, panels::PanelOpenStrategy::OpenOnTop), captains_(captains), places_(places) {}

  void DisplayPanel(ICaptainModel& captain, const station::AreaId& newArea);  // throws for a captain without a place

 private:
  void ShowContent(foundation::IDisposer& open) override;
  std::string Describe(const CaptainAssignment& from, const CaptainAssignment& to) const;

  ICaptainModelPool& captains_;
  const CaptainPlaces& places_;
  ICaptainModel* captain_ = nullptr;
  station::AreaId newArea_;
};

}  // namespace captains
