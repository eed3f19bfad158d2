// Draws the world into the framebuffer that is bound.
//
//   WorldRenderer renderer(world);
//   window.EveryDraw().Subscribe(disposer, [&] { renderer.Draw(window.Size()); });
//
// All programs are made with the renderer, so nothing stutters later.
#pragma once

#include <glm/vec2.hpp>
#include <memory>

#include "engine/world/World.h"

namespace engine {

// Multisampling is the best for graphics cards. Smoothing is cheap everywhere, and costs nothing while a camera moves: it then waits
// until the picture rests.
enum class EdgeQuality { Plain, Smoothed, Multisampled };

class WorldRenderer {
 public:
  explicit WorldRenderer(World& world);
  ~WorldRenderer();

  void SetEdgeQuality(EdgeQuality quality);
  // In pixels. Tells the world its size, so that taps hit what is seen.
  void Draw(glm::ivec2 size);

 private:
  struct State;
  std::unique_ptr<State> state_;
};

}  // namespace engine
