#include "backend/BackendInstaller.h"

#include "backend/calls/ServicesAddress.h"
#include "backend/calls/ServicesConnection.h"
#include "backend/home/HomeServicesInstaller.h"
#include "foundation/Context.h"

namespace backend {

void BackendInstaller::Install(foundation::Context& project) {
  project.BindValue(ServicesAddress{});
  HomeServicesInstaller::Install(project);
  project.Bind<ServicesConnection>();
}

}  // namespace backend
