#pragma once

#include "city/Forward.h"
#include "engine/Forward.h"

namespace events {

// Season points that fly from the line that lists them to the season's button.
class SeasonPointFlight final {
 public:
  SeasonPointFlight(city::IHudProvider& hud, engine::Interface& interface, engine::Tweens& tweens)
      : hud_(hud), interface_(interface), tweens_(tweens) {}

  void Begin(engine::Element& line);

 private:
  void Fly(engine::Element& line, int number);

  city::IHudProvider& hud_;
  engine::Interface& interface_;
  engine::Tweens& tweens_;
};

}  // namespace events
