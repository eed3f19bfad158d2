// The animation of a chest that opens, as a timeline in seconds. Moves the parts of an open_chest_panel.
#pragma once

#include <functional>

#include "engine/base/Tween.h"
#include "engine/ui/Canvas.h"

namespace captains {

class ChestOpening {
 public:
  ChestOpening(engine::Canvas& panel, engine::Tweens& tweens, foundation::IDisposer& open);

  // Both call onOpened when the cards lie where the next panel shows them first.
  void FallAndOpen(std::function<void()> onOpened);
  void Open(std::function<void()> onOpened);  // for a chest that is already visible
  // Shows the closed chest.
  void Close();

 private:
  void Fall();
  void Open(double at, std::function<void()> onOpened);
  void Shake(double at, float degrees, float hop);
  void Burst(double at);
  void Gather(double at);

  engine::Tween& At(double seconds);
  void Move(engine::Element& what, double at, glm::vec2 from, glm::vec2 to, double seconds, engine::Curve curve = engine::Ease::OutQuad);
  void Turn(engine::Element& what, double at, float from, float to, double seconds, engine::Curve curve = engine::Ease::OutQuad);
  void Scale(engine::Element& what, double at, float from, float to, double seconds, engine::Curve curve = engine::Ease::OutQuad);

  engine::Canvas& panel_;
  engine::Tweens& tweens_;
  foundation::IDisposer& open_;
  engine::Element &chest_, &lid_, &halo_, &rays_, &sparks_, &shadow_;
};

}  // namespace captains
