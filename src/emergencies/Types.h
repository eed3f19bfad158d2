// The daily fire emergencies. The numbers are stored in savegames: never change one.
#pragma once

namespace emergencies {

// How dangerous a level's fire is for the captains that the player has.
enum class FireEmergencyDangerType { Moderate = 0, High = 1, VeryHigh = 2, Severe = 3, Extreme = 4, CodeRed = 5 };

// What becomes of a chest that was won.
enum class RewardedChestHandlingOption {
  None = 0,                    // nothing was won
  CanUseFreeSlot = 1,          // it is in a slot already
  CanReplaceOccupiedSlot = 2,  // likewise, in place of a cheaper one that waited there
  WillBeDiscarded = 3,
};

enum class BattleResultType { Victory = 0, Defeat = 1, Expired = 2 };  // expired: a new day has begun

struct BattleReport {
  BattleResultType Result;
  bool ReceivedMedal;
};

// One turn of all captains together.
struct DamageReport {
  double Damage;
  bool AnyCritical;
};

enum class FireEmergencyChestSlotUnlockState { Locked = 0, Unlocking = 1, UnlockFinished = 2 };

}  // namespace emergencies
