// Does what the guide asks for: taps her button, and whatever her arrow points at.
//
//   Guide guide(game);
//   guide.Follow([&] { return hasSecondStation(); });
#pragma once

#include "foundation/ReactiveProperty.h"
#include "play/Game.h"

namespace play {

class Guide {
 public:
  explicit Guide(Game& game) : game_(game) {}

  // Nobody leaves such a lesson before it is over.
  bool HasPlayerToHerself() { return game_.Get<tutorials::ITutorialStateModel>().IsSerialTutorialActive().Value(); }

  // Where she waits for a tap.
  std::optional<glm::vec2> Wanted() {
    const bool isAlone = HasPlayerToHerself();
    for (engine::Canvas* canvas : game_.Get<engine::Interface>().Canvases()) {
      engine::Element* const button = isAlone ? canvas->Find("continue") : nullptr;
      if (button) return button->ScreenFrame().Centre();
      engine::Element* const arrow = isAlone || !canvas->Find("bob") ? nullptr : canvas->Find("arrow");
      if (!arrow || !arrow->IsShown()) continue;
      const engine::Rect frame = arrow->ScreenFrame();
      return glm::vec2(frame.Centre().x, frame.Y + frame.Height);  // its tip
    }
    if (!isAlone) return std::nullopt;
    const engine::Rect hole = game_.Find("hole").ScreenFrame();
    return hole.Width > 0 ? std::optional(hole.Centre()) : std::nullopt;
  }

  void TapAt(glm::vec2 place) {
    for (const auto what : {engine::PointerEvent::Kind::Down, engine::PointerEvent::Kind::Up})
      game_.Get<engine::InputRouter>().Handle(engine::PointerEvent{what, 0, place * game_.Get<engine::Interface>().Scale()});
    game_.Pass(0.6);
  }

  // Her arrow shows the way to something that lies beyond the edge: the player drags the map.
  bool LooksAway() {
    const auto canvases = game_.Get<engine::Interface>().Canvases();
    return std::ranges::any_of(canvases, [](engine::Canvas* one) { return one->Find("bob") && one->Get("picture").Rotation() != 0; });
  }
  void DragToTheMiddle(glm::vec2 place) {
    const engine::Interface& interface = game_.Get<engine::Interface>();
    const auto touch = [&](engine::PointerEvent::Kind what, glm::vec2 where) {
      game_.Get<engine::InputRouter>().Handle(engine::PointerEvent{what, 0, where * interface.Scale()});
      game_.Pass(0.1);
    };
    touch(engine::PointerEvent::Kind::Down, place);
    for (const float share : {0.5f, 1.f, 1.f}) touch(engine::PointerEvent::Kind::Move, glm::mix(place, interface.Size() / 2.f, share));
    touch(engine::PointerEvent::Kind::Up, interface.Size() / 2.f);
    game_.Pass(1);
  }

  // False if that takes more than 60 taps, or she hasn't wanted anything for half a minute.
  bool Follow(
      const std::function<bool()>& until, const std::function<void()>& beforeEachTap = [] {}) {
    for (int taps = 0; !until(); ++taps) {
      if (taps == 60) return false;
      if (!game_.PassUntil([&] { return until() || Wanted(); }, 30)) return false;
      beforeEachTap();
      if (const auto wanted = Wanted(); wanted && !until()) LooksAway() ? DragToTheMiddle(*wanted) : TapAt(*wanted);
    }
    return true;
  }

 private:
  Game& game_;
};

}  // namespace play
