#include "engine/paint/ModelPainter.h"

#include "engine/render/Gl.h"
#include "engine/render/WorldRenderer.h"

namespace engine {
namespace {

constexpr int Finer = 3;  // the model is drawn this many times larger, for smooth edges

// Pixels that the renderer has drawn are opaque, the others clear. OpenGL's rows begin at the bottom.
Bitmap Shrink(const std::vector<std::uint32_t>& fine, int pixels) {
  Bitmap picture{pixels, pixels, 0, 0, std::vector<std::uint32_t>(static_cast<std::size_t>(pixels * pixels))};
  const int width = pixels * Finer;
  for (int y = 0; y < pixels; ++y)
    for (int x = 0; x < pixels; ++x) {
      std::uint32_t sums[4] = {};
      for (int i = 0; i < Finer * Finer; ++i) {
        const int row = width - 1 - (y * Finer + i / Finer), column = x * Finer + i % Finer;
        const std::uint32_t sample = fine[static_cast<std::size_t>(row * width + column)];
        if (!(sample >> 24)) continue;
        for (int channel = 0; channel < 3; ++channel) sums[channel] += sample >> channel * 8 & 255;
        sums[3] += 255;
      }
      std::uint32_t& pixel = picture.Pixels[static_cast<std::size_t>(y * pixels + x)];
      for (int channel = 0; channel < 4; ++channel) pixel |= sums[channel] / (Finer * Finer) << channel * 8;
    }
  return picture;
}

}  // namespace

ModelPainter::ModelPainter(Models& models) : models_(models), camera_(world_.AddCamera(disposer_, MakeNode(disposer_, &world_.Root()))) {}
ModelPainter::~ModelPainter() = default;

Bitmap ModelPainter::Paint(std::string_view model, const View& view, int pixels) {
  if (!renderer_) renderer_ = std::make_unique<WorldRenderer>(world_);
  foundation::Disposer sitting;
  models_.Make(model, sitting, &world_.Root());
  camera_.Place().SetPosition(view.Middle + glm::vec3(0.9f, 2.6f, 6));
  camera_.Place().LookAt(view.Middle);
  camera_.SetOrthographic(view.HalfHeight);
  camera_.SetBackground({});

  const int size = pixels * Finer;
  GLint before = 0;
  glGetIntegerv(GL_FRAMEBUFFER_BINDING, &before);
  const GlTexture colors(GL_RGBA8, size, size);
  const GlRenderbuffer depth;
  const GlFramebuffer target;
  glBindFramebuffer(GL_FRAMEBUFFER, target.Id());
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, colors.Id(), 0);
  glBindRenderbuffer(GL_RENDERBUFFER, depth.Id());
  glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH_COMPONENT24, size, size);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, depth.Id());
  glClearColor(0, 0, 0, 0);
  glClear(GL_COLOR_BUFFER_BIT);
  renderer_->Draw({size, size});
  std::vector<std::uint32_t> fine(static_cast<std::size_t>(size * size));
  glReadPixels(0, 0, size, size, GL_RGBA, GL_UNSIGNED_BYTE, fine.data());
  glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(before));
  return Shrink(fine, pixels);
}

}  // namespace engine
