// Interfaces that exist only during a battle, from CreateBattleContext to LeaveBattleContext.
//
// The player chooses captains and starts the arrival. The fight then begins by itself and ends with a report. A retry is a new battle.
#pragma once

#include "captains/Forward.h"
#include "emergencies/Types.h"
#include "foundation/Forward.h"

namespace emergencies {

// The captains, the fire and the time that is left.
class IFireEmergencyBattleModel {
 public:
  virtual ~IFireEmergencyBattleModel() = default;
  virtual const foundation::IObservable<DamageReport>& OnFireDamaged() const = 0;  // published every turn
  virtual const foundation::IObservable<BattleReport>& OnBattleFinished() const = 0;
  virtual const foundation::ReactiveProperty<double>& SecondsLeft() const = 0;  // in whole seconds
  virtual const foundation::ReactiveProperty<double>& FireHealth() const = 0;
  virtual double TurnDurationInSeconds() const = 0;
  virtual double MaxDuration() const = 0;
  virtual double InitialFireHealth() const = 0;
  virtual int MaxCaptains() const = 0;
  virtual const foundation::ReactiveProperty<double>& CaptainsTotalStrength() const = 0;
  virtual const foundation::ReactiveCollection<captains::ICaptainModel*>& Captains() const = 0;
  virtual double FireStrength() const = 0;  // the total strength of captains that is just enough to win
  virtual int RewardChestId() const = 0;
  virtual int DifficultyLevel() const = 0;
  virtual int Level() const = 0;
  virtual void StartBattle() = 0;
  virtual void AddCaptain(int captainId) = 0;
  virtual void RemoveCaptain(int captainId) = 0;
};

// The player's choices before the fight.
class IBattleContextModel {
 public:
  virtual ~IBattleContextModel() = default;
  virtual const foundation::IObservable<foundation::Unit>& OnBattleIntroAnimationStarted() const = 0;
  virtual bool CanStartBattle() const = 0;  // at least one captain is chosen
  // Adds the captain to the team or takes the captain out. Shows a banner if the team is full. Does nothing once the arrival has started.
  virtual void ToggleCaptain(int captainId) = 0;
  virtual void StartBattleIntroAnimation() = 0;  // the fight begins at its end; works once per battle
  virtual void StartBattle() = 0;
  virtual int FreePlaces() const = 0;  // how many more captains could join
};

}  // namespace emergencies
