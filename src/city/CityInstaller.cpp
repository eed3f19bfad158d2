#include "city/CityInstaller.h"

#include "city/CityAudioController.h"
#include "city/CityLife.h"
#include "city/CityView.h"
#include "city/MapEffects.h"
#include "foundation/Context.h"

namespace city {

void CityInstaller::Install(foundation::Context& level) {
  level.BindAtOnce<CityView>();
  level.BindAtOnce<CityAudioController>();
  level.BindAtOnce<CityLife>();
  level.Bind<MapEffects>();
}

}  // namespace city
