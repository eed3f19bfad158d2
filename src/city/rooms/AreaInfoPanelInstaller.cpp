#include "city/rooms/AreaInfoPanelInstaller.h"

#include "city/rooms/AreaInfoPanelController.h"
#include "city/rooms/AreaInfoPanelModel.h"
#include "tables/Interfaces.h"

namespace city {

void AreaInfoPanelInstaller::Install(foundation::Context& level) {
  level.Bind<AreaInfoPanelModel>();
  level.BindFactory<SelectedItemController, SelectedItemFactory>();
  level.BindFactory<StaffHiringSectionController, StaffHiringSectionFactory>();
  level.BindFactory<AreaExpandTabController, AreaExpandTabFactory>();
  level.BindAtOnce<AreaInfoPanelController>();
}

}  // namespace city
