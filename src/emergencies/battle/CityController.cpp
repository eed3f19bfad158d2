#include "emergencies/battle/CityController.h"

#include <algorithm>
#include <memory>

#include "captains/Interfaces.h"
#include "engine/ui/Label.h"
#include "foundation/NumberFormatter.h"
#include "foundation/ReactiveCollection.h"

namespace emergencies {

CityController::CityController(const Services& services, foundation::IDisposer& disposer) : services_(services), disposer_(disposer) {
  services.Context.OnBattleIntroAnimationStarted().Subscribe(disposer, [this] { Arrive(); });
  services.Battle.OnFireDamaged().Subscribe(disposer, [this](const DamageReport& report) {
    PutOutFires();
    ShowDamage(report);
  });
  services.Battle.OnBattleFinished().Subscribe(disposer, [this](const BattleReport& report) {
    if (moves_) moves_->End(report.Result == BattleResultType::Victory);
  });
}

void CityController::Arrive() {
  services_.Logger.Info("Start Intro Animation");
  std::vector<int> crew;
  for (const captains::ICaptainModel* captain : services_.Battle.Captains()) crew.push_back(captain->Id());
  moves_.emplace(services_.World, services_.Models, services_.Scene.City(), crew, disposer_);
  while (engine::SceneNode* fire = services_.Scene.House().Find("Fire" + std::to_string(fires_.size() + 1)))
    fires_.emplace_back(services_.World, services_.Models, *fire, disposer_);
  services_.Scene.City().SetActive(true);
  services_.Cameras.Switch(city::CameraType::City);
}

void CityController::Tick() {
  if (!moves_) return;
  for (BattleFire& fire : fires_) fire.Advance(services_.Time.DeltaTime());
  if (moves_->Advance(services_.Time.DeltaTime(), fires_)) services_.Context.StartBattle();
}

void CityController::PutOutFires() {
  const auto count = static_cast<double>(fires_.size());
  for (std::size_t i = 0; i < fires_.size(); ++i)
    if (services_.Battle.FireHealth().Value() <= services_.Battle.InitialFireHealth() / count * static_cast<double>(i)) fires_[i].PutOut();
}

// The damage numbers leap out of the flames, alternately to the left and to the right.
void CityController::ShowDamage(const DamageReport& report) {
  constexpr float Seconds = 1.3f, Pop = 0.22f;
  auto& flight = foundation::MakeOwned<foundation::Disposer>(disposer_);
  engine::Element& hit = services_.Interface.Make("battle_hit", flight);
  hit.SetState("critical", report.AnyCritical);
  const std::string sprite = report.AnyCritical ? InLineSprite(panels::InlineSpriteTag::CritHit, true) + " " : "";
  hit.Get<engine::Label>("damage").SetText(sprite + foundation::MinifyFormat(report.Damage));

  side_ = -side_;
  const auto flown = std::make_shared<float>(0.f);
  services_.Map.Put(hit, flight, [flown, from = services_.Scene.House().Find("Damage")->WorldPosition(), side = side_] {
    return from + glm::vec3(1.5f * side * *flown, 3.2f * *flown, 0);
  });
  services_.Tweens.Begin(flight)
      .To(
          0.f, 1.f, Seconds, [flown](float share) { *flown = share; }, engine::Ease::OutCubic)
      .With(
          0.3f, 1.f, Pop, [&hit](float size) { hit.SetScale(size); }, engine::Ease::OutBack)
      .With(
          Seconds, 0.f, Seconds, [&hit](float left) { hit.SetAlpha(std::min(1.f, left / 0.3f)); }, engine::Ease::Linear)
      .OnComplete([&flight] { flight.Dispose(); });
}

}  // namespace emergencies
