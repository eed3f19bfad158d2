// What exists only during a battle: from CreateBattleContext until the player leaves.
//
// The player chooses captains, the arrival is played, the fight begins by itself and ends with a report. A retry is a new battle.
#pragma once

#include "captains/Forward.h"
#include "emergencies/Types.h"
#include "foundation/Forward.h"

namespace emergencies {

// Who fights, how the fire is, and the clock.
class IFireEmergencyBattleModel {
 public:
  virtual ~IFireEmergencyBattleModel() = default;
  virtual const foundation::IObservable<DamageReport>& OnFireDamaged() const = 0;  // in every turn
  virtual const foundation::IObservable<BattleReport>& OnBattleFinished() const = 0;
  virtual const foundation::ReactiveProperty<double>& SecondsLeft() const = 0;  // whole ones
  virtual const foundation::ReactiveProperty<double>& FireHealth() const = 0;
  virtual double TurnDurationInSeconds() const = 0;
  virtual double MaxDuration() const = 0;
  virtual double InitialFireHealth() const = 0;
  virtual int MaxCaptains() const = 0;
  virtual const foundation::ReactiveProperty<double>& CaptainsTotalStrength() const = 0;
  virtual const foundation::ReactiveCollection<captains::ICaptainModel*>& Captains() const = 0;
  virtual double FireStrength() const = 0;  // what the captains need to win by a hair
  virtual int RewardChestId() const = 0;
  virtual int DifficultyLevel() const = 0;
  virtual int Level() const = 0;
  virtual void StartBattle() = 0;
  virtual void AddCaptain(int captainId) = 0;
  virtual void RemoveCaptain(int captainId) = 0;
};

// What the player may do before the fight.
class IBattleContextModel {
 public:
  virtual ~IBattleContextModel() = default;
  virtual const foundation::IObservable<foundation::Unit>& OnBattleIntroAnimationStarted() const = 0;
  virtual bool CanStartBattle() const = 0;  // somebody comes along
  // Takes him along, or leaves him here; a banner says when the team is full. Does nothing once they are on their way.
  virtual void ToggleCaptain(int captainId) = 0;
  virtual void StartBattleIntroAnimation() = 0;  // at its end the fight begins; once for each battle
  virtual void StartBattle() = 0;
  virtual int FreePlaces() const = 0;  // for as many captains who stay at home
};

}  // namespace emergencies
