#pragma once

#include "city/Interfaces.h"
#include "foundation/ContextParts.h"
#include "foundation/ReactiveProperty.h"

namespace city {

class AreaInfoPanelModel final : public foundation::Implements<IAreaInfoPanelModel> {
 public:
  const foundation::ReactiveProperty<station::AreaId>& AreaId() const override { return areaId_; }
  foundation::ReactiveProperty<std::optional<int>>& SelectedItemId() override { return selectedItemId_; }
  foundation::ReactiveProperty<std::optional<AreaInfoPanelTabType>>& CurrentTab() override { return currentTab_; }

  void OpenPanelForArea(const station::AreaId& areaId, AreaInfoPanelTabType tab) override {
    if (areaId != areaId_.Value()) Leave();  // what was chosen there may have a namesake here
    areaId_.Set(areaId);
    currentTab_.Set(tab);
  }

 private:
  void Leave() {
    currentTab_.Set({});
    selectedItemId_.Set({});
  }

  foundation::ReactiveProperty<station::AreaId> areaId_;
  foundation::ReactiveProperty<std::optional<int>> selectedItemId_;
  foundation::ReactiveProperty<std::optional<AreaInfoPanelTabType>> currentTab_;
};

}  // namespace city
