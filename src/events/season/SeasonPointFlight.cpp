#include "events/season/SeasonPointFlight.h"

#include "city/Interfaces.h"
#include "engine/base/Tween.h"
#include "engine/ui/Widgets.h"

namespace events {
namespace {

constexpr int Count = 10;

}  // namespace

void SeasonPointFlight::Begin(engine::Element& from, foundation::IDisposer& owner) {
  constexpr double UntilSeen = 1;
  tweens_.Begin(owner).Wait(UntilSeen).OnComplete([this, &from, &owner] {
    for (int number = 0; number < Count; ++number) Fly(from, number, owner);
  });
}

// Out in all directions, then one after the other to the button. What they leave behind fades with each of them.
void SeasonPointFlight::Fly(engine::Element& from, int number, foundation::IDisposer& owner) {
  constexpr double OutSeconds = 0.7, FlightSeconds = 1, ShrinkSeconds = 0.2;
  const auto order = static_cast<float>(number);
  engine::Element &star = interface_.Make("season_point", owner), &button = hud_.Hud().Get("season_pass");
  star.SetParent(&hud_.Hud());
  star.SetScale(0);
  const auto move = [&star](glm::vec2 place) { star.SetOffset(place); };
  const auto scale = [&star](float scale) { star.SetScale(scale); };
  const glm::vec2 start = from.ScreenFrame().Centre(), target = button.ScreenFrame().Centre();
  const glm::vec2 out = start + 25 * std::sqrt(order + 1) * glm::vec2(std::cos(2.4f * order), std::sin(2.4f * order));
  tweens_.Begin(owner)
      .Wait(0.05 * order)
      .Call([&from, order] { from.SetAlpha(1 - order / Count); })
      .To(start, out, OutSeconds, move, engine::Ease::OutCubic)
      .With(0.f, 1.f, 0.5, scale, engine::Ease::OutBounce)
      .Wait(0.1 + 0.05 * order)
      .To(out, target, FlightSeconds, move, engine::Ease::InExpo)
      .To(1.f, 0.f, ShrinkSeconds, scale)
      .With(1.05f, 1.f, ShrinkSeconds, [&button](float scale) { button.SetScale(scale); })
      .OnComplete([&star] { star.Dispose(); });
}

}  // namespace events
