#include "events/AppearancesInstaller.h"

#include "events/AppearanceFactories.h"

namespace events {

void AppearancesInstaller::Install(foundation::Context& project) {
  project.Bind<EventCityAppearanceFactory>();
  project.Bind<SeasonPassAppearanceFactory>();
}

}  // namespace events
