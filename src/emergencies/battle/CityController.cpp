#include "emergencies/battle/CityController.h"

#include <algorithm>
#include <memory>

#include "captains/Interfaces.h"
#include "engine/ui/Label.h"
#include "foundation/NumberFormatter.h"
#include "foundation/ReactiveCollection.h"

namespace emergencies {

CityController::CityController(const BattleScene& scene, engine::World& world, engine::Models& models, IBattleContextModel& context,
                               const IFireEmergencyBattleModel& battle, city::ICameraSwitchingModel& cameras, engine::Interface& interface,
                               panels::OverTheMap& map, engine::Tweens& tweens, const foundation::IFrameTimeProvider& time,
                               foundation::ILogger& logger, foundation::IDisposer& disposer)
    : scene_(scene),
      world_(world),
      models_(models),
      context_(context),
      battle_(battle),
      cameras_(cameras),
      interface_(interface),
      map_(map),
      tweens_(tweens),
      time_(time),
      logger_(logger),
      disposer_(disposer) {
  context.OnBattleIntroAnimationStarted().Subscribe(disposer, [this] { Arrive(); });
  battle.OnFireDamaged().Subscribe(disposer, [this](const DamageReport& report) {
    PutOutFires();
    ShowDamage(report);
  });
  battle.OnBattleFinished().Subscribe(disposer, [this](const BattleReport& report) {
    if (moves_) moves_->End(report.Result == BattleResultType::Victory);
  });
}

void CityController::Arrive() {
  logger_.Info("Start Intro Animation");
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

void CityController::PutOutFires() {
  const auto count = static_cast<double>(fires_.size());
  for (std::size_t i = 0; i < fires_.size(); ++i)
    if (battle_.FireHealth().Value() <= battle_.InitialFireHealth() / count * static_cast<double>(i)) fires_[i].PutOut();
}

// The damage numbers leap out of the flames, alternately to the left and to the right.
void CityController::ShowDamage(const DamageReport& report) {
  constexpr float Seconds = 1.3f, Pop = 0.22f;
  auto& flight = foundation::MakeOwned<foundation::Disposer>(disposer_);
  engine::Element& hit = interface_.Make("battle_hit", flight);
  hit.SetState("critical", report.AnyCritical);
  const std::string sprite = report.AnyCritical ? InLineSprite(panels::InlineSpriteTag::CritHit, true) + " " : "";
  hit.Get<engine::Label>("damage").SetText(sprite + foundation::MinifyFormat(report.Damage));

  side_ = -side_;
  const auto flown = std::make_shared<float>(0.f);
  map_.Put(hit, flight, [flown, from = scene_.House().Find("Damage")->WorldPosition(), side = side_] {
    return from + glm::vec3(1.5f * side * *flown, 3.2f * *flown, 0);
  });
  tweens_.Begin(flight)
      .To(
          0.f, 1.f, Seconds, [flown](float share) { *flown = share; }, engine::Ease::OutCubic)
      .With(
          0.3f, 1.f, Pop, [&hit](float size) { hit.SetScale(size); }, engine::Ease::OutBack)
      .With(
          Seconds, 0.f, Seconds, [&hit](float left) { hit.SetAlpha(std::min(1.f, left / 0.3f)); }, engine::Ease::Linear)
      .OnComplete([&flight] { flight.Dispose(); });
}

}  // namespace emergencies
