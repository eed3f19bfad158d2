#include "backend/home/HomeServicesInstaller.h"

#include "backend/home/HomeAccounts.h"
#include "backend/home/HomeCalendar.h"
#include "backend/home/HomeServices.h"
#include "backend/home/HomeStore.h"
#include "backend/home/HomeTime.h"
#include "engine/base/Assets.h"
#include "engine/base/ConfigFile.h"

namespace backend {

void HomeServicesInstaller::Install(foundation::Context& context) {
  context.Bind<HomeStore>();
  context.Bind<HomeAccounts>();
  context.Bind<HomeTime>();
  context.BindValue(engine::LoadConfig<LiveCalendar>(engine::FindAssets() / "live"));
  context.Bind<HomeCalendar>();
  context.Bind<HomeServices>();
}

}  // namespace backend
