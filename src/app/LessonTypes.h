// The tutorials. Savegames store the numbers: never change one.
#pragma once

namespace app {

enum class TutorialType {
  IntroductionTutorial = 0,
  AdBoostTutorial = 1,
  CapitalCityUnlockTutorial = 2,
  UnlockAmbulanceComplexTutorial = 3,
  CaptainTutorial = 4,
  FireEmergencyTutorial = 5,
  FireStationUnlockTutorial = 6,
  CityEventTutorial = 7,
  FirstEventCityUnlockTutorial = 8,
  CityEventBoostsTutorial = 9,
  ChoiceCardsTutorial = 10,
  DesertCityUnlockTutorial = 11,
  WaterStationTutorial = 12,
};

}  // namespace app
