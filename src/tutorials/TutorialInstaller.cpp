#include "tutorials/TutorialInstaller.h"

#include "tutorials/CaptainTutorialModel.h"
#include "tutorials/ChoiceCardsTutorialModel.h"
#include "tutorials/CityUnlockTutorialModel.h"
#include "tutorials/EventCityTutorials.h"
#include "tutorials/FireEmergencyTutorialModel.h"
#include "tutorials/FireStationUnlockTutorial.h"
#include "tutorials/IntroductionTutorialModel.h"
#include "tutorials/TutorialOptions.h"
#include "tutorials/TutorialPersistence.h"
#include "tutorials/UnlockAmbulanceComplexTutorialModel.h"
#include "tutorials/WaterStationTutorialModel.h"

namespace tutorials {

void TutorialPersistenceInstaller::Install(foundation::Context& savegame) { savegame.Bind<TutorialPoolPersistence>(); }

void TutorialInstaller::Install(foundation::Context& level) {
  level.Bind<TutorialStateModel>();
  level.Bind<TutorialInputBlocker>();
  level.Bind<TutorialArrow>();
  level.Bind<TutorialDialog>();
  level.Bind<SerialTutorialMode>();
  level.Bind<ParallelTutorialMode>();
  level.Bind<TutorialDependencies>();
  level.Bind<TutorialStepServices>();
  level.Bind<TutorialSteps>();

  level.Bind<FirstFire>();
  level.Bind<IntroductionTutorialModel>();
  level.Bind<TutorialOptions>();
  level.Bind<CityUnlockTutorialServices>();
  level.Bind<CapitalCityUnlockTutorialModel>();
  level.Bind<DesertCityUnlockTutorialModel>();
  level.Bind<UnlockAmbulanceComplexTutorialModel>();
  level.Bind<FireStationUnlockTutorial>();
  level.Bind<WaterStationTutorialModel>();
  level.Bind<CaptainTutorialServices>();
  level.Bind<CaptainTutorialModel>();
  level.Bind<ChoiceCardsTutorialModel>();
  level.Bind<FireEmergencyTutorialServices>();
  level.Bind<FireEmergencyTutorialModel>();
  level.Bind<EventCityTutorialServices>();
  level.Bind<FirstEventCityUnlockTutorialModel>();
  level.Bind<CityEventTutorialModel>();
}

}  // namespace tutorials
