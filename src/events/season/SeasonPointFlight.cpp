#include "events/season/SeasonPointFlight.h"

#include <algorithm>

#include "city/Interfaces.h"
#include "engine/base/Tween.h"
#include "engine/ui/Widgets.h"

namespace events {
namespace {

constexpr int Count = 10;

}  // namespace

void SeasonPointFlight::Begin(engine::Element& line) {
  constexpr double UntilSeen = 1;
  tweens_.Begin(line).Wait(UntilSeen).OnComplete([this, &line] {
    for (int number = 0; number < Count; ++number) Fly(line, number);
  });
}

// The stars spread in all directions, then fly to the season's button one by one and vanish. Their line fades with each of them.
void SeasonPointFlight::Fly(engine::Element& line, int number) {
  constexpr double OutSeconds = 0.7, FlightSeconds = 1, ShrinkSeconds = 0.2;
  const auto order = static_cast<float>(number);
  engine::Element &star = interface_.Make("season_point", line, hud_.Hud()), &button = hud_.Hud().Get("season_pass");
  engine::Element &icon = line.Get("icon"), &text = line.Get("description");
  star.SetScale(0);
  const auto move = [&star](glm::vec2 place) { star.SetOffset(place); };
  const auto scale = [&star](float scale) { star.SetScale(scale); };
  const glm::vec2 start = icon.ScreenFrame().Centre(), target = button.ScreenFrame().Centre();
  const glm::vec2 out = start + 25 * std::sqrt(order + 1) * glm::vec2(std::cos(2.4f * order), std::sin(2.4f * order));
  const auto atTheEnd = [](float share) {
    return engine::Apply(engine::Ease::InExpo, std::max(0.f, 1 - (1 - share) * static_cast<float>(FlightSeconds / ShrinkSeconds)));
  };
  tweens_.Begin(line)
      .Wait(0.05 * order)
      .Call([&icon, &text, alpha = 1 - order / Count / 2] {
        icon.SetAlpha(alpha);
        text.SetAlpha(alpha);
      })
      .To(start, out, OutSeconds, move, engine::Ease::OutCubic)
      .With(0.f, 1.f, 0.5, scale, engine::Ease::OutBounce)
      .Wait(0.1 + 0.05 * order)
      .To(out, target, FlightSeconds, move, engine::Ease::InExpo)
      .With(1.f, 0.f, FlightSeconds, scale, atTheEnd)
      .To(1.05f, 1.f, 0.1, [&button](float scale) { button.SetScale(scale); })
      .OnComplete([&star] { star.Dispose(); });
}

}  // namespace events
