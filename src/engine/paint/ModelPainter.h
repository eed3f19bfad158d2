// Paints a model alone on a clear background, so that people look on their cards as they do in the city.
//
//   ModelPainter painter(models);
//   interface.AddIcon("cook", [&](int pixels) { return painter.Paint("citizen_3", {{0, 1, 0}, 0.5f}, pixels); });
//
// Paint needs OpenGL.
#pragma once

#include <memory>
#include <string_view>

#include "engine/paint/Fonts.h"
#include "engine/world/Models.h"
#include "engine/world/World.h"

namespace engine {

class WorldRenderer;

class ModelPainter {
 public:
  // A square around a point of the model, seen from the front and a little from above.
  struct View {
    glm::vec3 Middle;
    float HalfHeight;
  };

  explicit ModelPainter(Models& models);
  ~ModelPainter();
  Bitmap Paint(std::string_view model, const View& view, int pixels);

 private:
  Models& models_;
  World world_;
  foundation::Disposer disposer_;  // owns the camera
  Camera& camera_;
  std::unique_ptr<WorldRenderer> renderer_;
};

}  // namespace engine
