// The tutorials. The numbers are stored in savegames: never change one.
#pragma once

#include <list>

namespace tutorials {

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
constexpr int TutorialCount = 13;

struct TutorialSavegame {
  TutorialType TutorialId = TutorialType::IntroductionTutorial;
  bool IsCompleted = false;
  static void Fields(auto& record, auto&& field) {
    field("TutorialId", record.TutorialId);
    field("IsCompleted", record.IsCompleted);
  }
};

// One entry for each tutorial, also for those that the player hasn't seen.
struct TutorialPoolSavegame {
  std::list<TutorialSavegame> Tutorials;
  static void Fields(auto& record, auto&& field) { field("Tutorials", record.Tutorials); }
};

}  // namespace tutorials
