#pragma once

namespace city {
class IHudProvider;
}
namespace engine {
class Element;
class Interface;
class Tweens;
}  // namespace engine
namespace foundation {
class IDisposer;
}

namespace events {

// Season points that fly from where they were won to the season's button.
class SeasonPointFlight final {
 public:
  SeasonPointFlight(city::IHudProvider& hud, engine::Interface& interface, engine::Tweens& tweens)
      : hud_(hud), interface_(interface), tweens_(tweens) {}

  void Begin(engine::Element& from, foundation::IDisposer& owner);

 private:
  void Fly(engine::Element& from, int number, foundation::IDisposer& owner);

  city::IHudProvider& hud_;
  engine::Interface& interface_;
  engine::Tweens& tweens_;
};

}  // namespace events
