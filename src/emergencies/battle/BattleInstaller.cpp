#include "emergencies/battle/BattleInstaller.h"

#include "captains/Interfaces.h"
#include "emergencies/FireEmergencyPersistence.h"
#include "emergencies/battle/BattleContextModel.h"
#include "emergencies/battle/CharacterSelectionController.h"
#include "emergencies/battle/CityController.h"
#include "emergencies/battle/FireEmergencyBattleModel.h"
#include "foundation/EventBus.h"

namespace emergencies {

void BattleInstaller::Install(foundation::Context& battle, const FireEmergencyBattleData& data) {
  battle.BindValue(data);
  battle.Bind<FireEmergencyBattleModel>();
  battle.Bind<BattleContextModel>();
  battle.Bind<BattleScene>();
  battle.Bind<CharacterSelectionController>();
  battle.Bind<CityController>();
  battle.Get<FireEmergencyBattleModel>();  // made at once, so that an error cancels the battle
}

}  // namespace emergencies
