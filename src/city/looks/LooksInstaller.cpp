#include "city/looks/LooksInstaller.h"

#include "city/looks/BlinkingEffect.h"
#include "city/looks/VisualProgressionController.h"
#include "station/ItemInterfaces.h"

namespace city {

void LooksInstaller::Install(foundation::Context& level) {
  level.Bind<BlinkingEffect>();
  level.BindFactory<VisualProgressionController, VisualProgressionFactory>();
}

}  // namespace city
