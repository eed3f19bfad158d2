// Does what the guide asks for: taps her button, and whatever her arrow points at.
//
//   Guide guide(game);
//   guide.Follow([&] { return hasSecondStation(); });
#pragma once

#include "play/Game.h"

namespace play {

class Guide {
 public:
  explicit Guide(Game& game) : game_(game) {}

  // Nobody leaves such a lesson before it is over.
  bool HasPlayerToHerself() { return game_.Find("hole").IsShown(); }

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
    const engine::Rect hole = game_.Find("hole").ScreenFrame();
    return isAlone && hole.Width > 0 ? std::optional(hole.Centre()) : std::nullopt;
  }

  void TapAt(glm::vec2 place) {
    for (const auto what : {engine::PointerEvent::Kind::Down, engine::PointerEvent::Kind::Up})
      game_.Get<engine::InputRouter>().Handle(engine::PointerEvent{what, 0, place * game_.Get<engine::Interface>().Scale()});
    game_.Pass(0.6);
  }

  // False if she hasn't wanted anything for half a minute before that.
  bool Follow(const std::function<bool()>& until, const std::function<void()>& beforeEachTap = [] {}) {
    while (!until()) {
      if (!game_.PassUntil([&] { return until() || Wanted(); }, 30)) return false;
      beforeEachTap();
      if (const auto wanted = Wanted(); wanted && !until()) TapAt(*wanted);
    }
    return true;
  }

 private:
  Game& game_;
};

}  // namespace play
