#include "backend/home/HomeServicesInstaller.h"

#include "backend/home/HomeAccounts.h"
#include "backend/home/HomeServices.h"
#include "backend/home/HomeStore.h"
#include "backend/home/HomeTime.h"

namespace backend {

void HomeServicesInstaller::Install(foundation::Context& context) {
  context.Bind<HomeStore>();
  context.Bind<HomeAccounts>();
  context.Bind<HomeTime>();
  context.Bind<HomeServices>();
}

}  // namespace backend
