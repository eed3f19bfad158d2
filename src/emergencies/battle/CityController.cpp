#include "emergencies/battle/CityController.h"

#include "captains/Interfaces.h"
#include "foundation/NumberFormatter.h"
#include "foundation/ReactiveCollection.h"

namespace emergencies {

CityController::CityController(const BattleScene& scene, engine::World& world, engine::Models& models, IBattleContextModel& context,
                               const IFireEmergencyBattleModel& battle, city::ICameraSwitchingModel& cameras,
                               panels::IFloatingTextSpawner& texts, const foundation::IFrameTimeProvider& time,
                               foundation::IDisposer& disposer)
    : scene_(scene),
      world_(world),
      models_(models),
      context_(context),
      battle_(battle),
      cameras_(cameras),
      texts_(texts),
      time_(time),
      disposer_(disposer) {
  context.OnBattleIntroAnimationStarted().Subscribe(disposer, [this] { Arrive(); });
  battle.OnFireDamaged().Subscribe(disposer, [this](const DamageReport& report) { ShowDamage(report); });
  battle.OnBattleFinished().Subscribe(disposer, [this](const BattleReport& report) {
    if (moves_) moves_->End(report.Result == BattleResultType::Victory);
  });
}

void CityController::Arrive() {
  std::vector<int> crew;
  for (const captains::ICaptainModel* captain : battle_.Captains()) crew.push_back(captain->Id());
  moves_.emplace(world_, models_, scene_.City(), crew, disposer_);
  while (engine::SceneNode* fire = scene_.House().Find("Fire" + std::to_string(fires_.size() + 1)))
    fires_.emplace_back(world_, models_, *fire, disposer_);
  scene_.City().SetActive(true);
  cameras_.Switch(city::CameraType::City);
}

void CityController::Tick() {
  if (!moves_) return;
  for (BattleFire& fire : fires_) fire.Advance(time_.DeltaTime());
  if (moves_->Advance(time_.DeltaTime(), fires_)) context_.StartBattle();
}

void CityController::ShowDamage(const DamageReport& report) {
  for (std::size_t i = 0; i < fires_.size(); ++i)
    if (battle_.FireHealth().Value() <= battle_.InitialFireHealth() * static_cast<double>(i) / static_cast<double>(fires_.size()))
      fires_[i].PutOut();
  const std::string damage = foundation::MinifyFormat(report.Damage);
  const glm::vec3 from = scene_.House().Find("Damage")->WorldPosition();
  if (report.AnyCritical)
    texts_.Spawn(InLineSprite(panels::InlineSpriteTag::CritHit, true) + damage, from, 0, panels::UiColor::Yellow);
  else
    texts_.Spawn(damage, from);
}

}  // namespace emergencies
