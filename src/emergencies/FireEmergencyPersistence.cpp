#include "emergencies/FireEmergencyPersistence.h"

namespace emergencies {

using foundation::GetReactivePersistence;

FireEmergencyPersistence::FireEmergencyPersistence(FireEmergencySavegame& savegame, foundation::IDisposer& disposer)
    : currentLevel_(GetReactivePersistence(savegame.CurrentLevel, disposer)),
      medalCount_(GetReactivePersistence(savegame.MedalCount, disposer)),
      difficultyLevel_(GetReactivePersistence(savegame.DifficultyLevel, disposer)),
      lastResetDate_(
          savegame.LastResetDate.Time(),
          [&savegame](foundation::DateTime day) {
            savegame.LastResetDate = {day, false};
          },
          disposer) {
  for (FireEmergencyChestSlotSavegame& slot : savegame.ChestSlots) chestSlots_.emplace_back(slot, disposer);
  for (const int captain : savegame.Captains) captains_.Add(captain);
  captains_.ObserveCountChanged().Subscribe(disposer, [this, &savegame] { savegame.Captains = captains_.Items(); });
}

}  // namespace emergencies
