#include "engine/render/AntialiasingTarget.h"

#include <algorithm>

#include "engine/render/SolidShaders.h"

namespace engine {

AntialiasingTarget::AntialiasingTarget() : smooth_("smooth edges", SmoothFragment) {}

void AntialiasingTarget::Make(glm::ivec2 size, int samples) {
  size_ = size;
  samples_ = samples;
  GLint most = 1;
  glGetIntegerv(GL_MAX_SAMPLES, &most);
  glBindFramebuffer(GL_FRAMEBUFFER, target_.Id());
  if (samples > 1) {
    glBindRenderbuffer(GL_RENDERBUFFER, color_.Id());
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, std::min(samples, most), GL_RGBA8, size.x, size.y);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, color_.Id());
  } else {
    picture_ = GlTexture(GL_RGBA8, size.x, size.y);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, picture_.Id(), 0);
  }
  glBindRenderbuffer(GL_RENDERBUFFER, depth_.Id());
  glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples > 1 ? std::min(samples, most) : 0, GL_DEPTH_COMPONENT24, size.x, size.y);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, depth_.Id());
}

void AntialiasingTarget::Begin(glm::ivec2 size, int samples) {
  glGetIntegerv(GL_FRAMEBUFFER_BINDING, &before_);
  if (size != size_ || samples != samples_) Make(size, samples);
  glBindFramebuffer(GL_FRAMEBUFFER, target_.Id());
}

void AntialiasingTarget::End() {
  const auto before = static_cast<GLuint>(before_);
  if (samples_ > 1) {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, target_.Id());
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, before);
    glBlitFramebuffer(0, 0, size_.x, size_.y, 0, 0, size_.x, size_.y, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    glBindFramebuffer(GL_FRAMEBUFFER, before);
    return;
  }
  glBindFramebuffer(GL_FRAMEBUFFER, before);
  glViewport(0, 0, size_.x, size_.y);
  smooth_.Draw(picture_);
}

}  // namespace engine
