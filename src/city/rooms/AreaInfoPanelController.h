// Where the player furnishes, staffs and expands a room. The map stays in sight above it, with what he has chosen in its middle.
#pragma once

#include <map>

#include "app/Interfaces.h"
#include "captains/Interfaces.h"
#include "city/map/GameCameraView.h"
#include "city/rooms/AreaExpandTabController.h"
#include "city/rooms/SelectedItemController.h"
#include "city/rooms/StaffHiringSectionController.h"
#include "panels/Panel.h"
#include "station/SceneInterfaces.h"

namespace city {

class AreaInfoPanelView final : public panels::PanelView {
 public:
  static constexpr const char* Template = "room_panel";
  using PanelView::PanelView;
  engine::Slider& Progress = Get<engine::Slider>("progress");
  engine::Element& UpgradeTab = Get("upgrade_tab");
  engine::Element& ExpandTab = Get("expand_tab");
  engine::Element& CaptainTab = Get("captain_tab");
  engine::Toggle& UpgradeButton = Get<engine::Toggle>("upgrade_button");
  engine::Toggle& ExpandButton = Get<engine::Toggle>("expand_button");
  engine::Toggle& CaptainButton = Get<engine::Toggle>("captain_button");
  engine::ScrollList& Items = UpgradeTab.Get<engine::ScrollList>("items");

  void SwitchTab(AreaInfoPanelTabType tab);
  // The share of the screen, from above, that the panel leaves free.
  float CalculateFocusAreaToCanvasPercentage() const;
};

class AreaInfoPanelController final : public panels::PanelController<AreaInfoPanelView>, public foundation::Implements<IItemIconProvider> {
 public:
  AreaInfoPanelController(const panels::PanelControllerDependencies& panels, IAreaInfoPanelModel& panel, const AreaInfoPanelConfig& config,
                          const CitySettingsBase& settings, ICityModel& city, station::IFireStationViewPool& stations,
                          IGameCameraController& camera, const GameCameraView& eye, tables::ICityData& data,
                          app::ISoundEffectService& sounds, const SelectedItemFactory& selectedItems,
                          const StaffHiringSectionFactory& staffSections, const AreaExpandTabFactory& expandTabs,
                          const captains::CaptainAssignmentTabFactory& captainTabs, foundation::IDisposer& disposer);

  engine::Element* GetItemIcon(int itemId) const override;

 private:
  void InitializeView() override;
  void ShowContent(foundation::IDisposer& open) override;

  void ShowArea(const station::AreaId& id, foundation::IDisposer& area);
  void ComeAgain(foundation::IDisposer& open);
  void ShowTabs(station::IAreaModel& model, foundation::IDisposer& area);
  void ShowItems(station::IFireStationModel& station, foundation::IDisposer& area);
  void ShowIcon(engine::Button& icon, station::IUpgradeableItem& item);
  void SortItems();
  void FollowWithCamera(station::IAreaModel& model, foundation::IDisposer& area);
  void Focus(AreaInfoPanelTabType tab);
  station::IUpgradeableItem* FindItem(std::optional<int> id) const;

  engine::Tweens& tweens_;
  IAreaInfoPanelModel& panel_;
  const AreaInfoPanelConfig& config_;
  const CitySettingsBase& settings_;
  ICityModel& city_;
  station::IFireStationViewPool& stations_;
  IGameCameraController& camera_;
  const GameCameraView& eye_;
  tables::ICityData& data_;
  app::ISoundEffectService& sounds_;
  const SelectedItemFactory& selectedItems_;
  const StaffHiringSectionFactory& staffSections_;
  const AreaExpandTabFactory& expandTabs_;
  const captains::CaptainAssignmentTabFactory& captainTabs_;

  float initialCameraOrthographicSize_ = 0;        // when the panel opened
  std::vector<station::IUpgradeableItem*> items_;  // of the room, in the order of their icons
  std::map<const station::IUpgradeableItem*, engine::Element*> icons_;
};

}  // namespace city
