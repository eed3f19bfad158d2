// The fight. In each turn, every captain hits the fire once. The length of the frames makes no difference.
#pragma once

#include "captains/Forward.h"
#include "emergencies/BattleInterfaces.h"
#include "emergencies/Interfaces.h"
#include "emergencies/battle/BattleData.h"
#include "foundation/Context.h"
#include "foundation/Forward.h"
#include "foundation/Random.h"
#include "foundation/ReactiveCollection.h"
#include "foundation/Subject.h"

namespace emergencies {

class FireEmergencyPersistence;

class FireEmergencyBattleModel final : public foundation::Implements<IFireEmergencyBattleModel> {
 public:
  // Throws std::out_of_range if the fire has no health or turns have no duration.
  FireEmergencyBattleModel(const FireEmergencyBattleData& battle, const IFireEmergencyData& data, FireEmergencyPersistence& persistence,
                           captains::ICaptainModelPool& captains, IFireEmergencyFeatureModel& emergencies,
                           const IFireEmergencyBattleRewardStrategy& rewards, foundation::IFrameTimeProvider& time,
                           foundation::IEventBus& events, foundation::ILogger& logger, foundation::IDisposer& disposer);

  const foundation::IObservable<DamageReport>& OnFireDamaged() const override { return onFireDamaged_; }
  const foundation::IObservable<BattleReport>& OnBattleFinished() const override { return onBattleFinished_; }
  const foundation::ReactiveProperty<double>& SecondsLeft() const override { return secondsLeft_; }
  const foundation::ReactiveProperty<double>& FireHealth() const override { return fireHealth_; }
  double TurnDurationInSeconds() const override { return data_.GetTurnDurationInSeconds(); }
  double MaxDuration() const override { return data_.GetMaximumDurationInSeconds(battle_.DifficultyLevel, battle_.Level); }
  double InitialFireHealth() const override { return data_.GetFireHp(battle_.DifficultyLevel, battle_.Level); }
  int MaxCaptains() const override { return data_.GetMaxCaptains(battle_.DifficultyLevel, battle_.Level); }
  const foundation::ReactiveProperty<double>& CaptainsTotalStrength() const override { return captainsTotalStrength_; }
  const foundation::ReactiveCollection<captains::ICaptainModel*>& Captains() const override { return captains_; }
  double FireStrength() const override { return InitialFireHealth() / MaxDuration(); }
  int RewardChestId() const override { return data_.GetRewardChestId(battle_.DifficultyLevel, battle_.Level); }
  int DifficultyLevel() const override { return battle_.DifficultyLevel; }
  int Level() const override { return battle_.Level; }
  void StartBattle() override;
  void AddCaptain(int captainId) override;
  void RemoveCaptain(int captainId) override;

 private:
  void TakeFormerTeam(foundation::ILogger& logger);
  void TakeTheStrongest();
  void StoreUnchosenTeam();
  void Advance(foundation::Ticks by);
  void TakeTurn();
  void Win();
  void Finish(BattleResultType result, std::optional<int> chestId = {}, bool medal = false);

  const FireEmergencyBattleData& battle_;
  const IFireEmergencyData& data_;
  FireEmergencyPersistence& persistence_;
  captains::ICaptainModelPool& pool_;
  IFireEmergencyFeatureModel& emergencies_;
  const IFireEmergencyBattleRewardStrategy& rewards_;
  foundation::IFrameTimeProvider& time_;
  foundation::IEventBus& events_;
  foundation::RandomProvider random_;  // its own, so that other random draws don't change the battle
  foundation::CustomLifecycle fight_;
  foundation::Subject<DamageReport> onFireDamaged_;
  foundation::Subject<BattleReport> onBattleFinished_;
  foundation::ReactiveCollection<captains::ICaptainModel*> captains_;
  foundation::ReactiveProperty<double> fireHealth_, secondsLeft_, captainsTotalStrength_;
  foundation::Ticks elapsed_{0};
  std::int64_t turns_ = 0;
  bool isInProgress_ = false;
};

}  // namespace emergencies
