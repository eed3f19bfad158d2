#include "city/rooms/AreaInfoPanelInstaller.h"

#include "city/rooms/AreaInfoPanelModel.h"
#include "foundation/Context.h"

namespace city {

void AreaInfoPanelInstaller::Install(foundation::Context& level) { level.Bind<AreaInfoPanelModel>(); }

}  // namespace city
