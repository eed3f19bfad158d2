#include "engine/render/Gl.h"

#include <fmt/format.h>

#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>
#include <stdexcept>

namespace engine {
namespace {

class Shader {
 public:
  Shader(GLenum kind, std::string_view name, std::string_view code) : id_(glCreateShader(kind)) {
    constexpr std::string_view head = "#version 300 es\nprecision highp float;\nprecision highp int;\nprecision highp sampler2DShadow;\n";
    const char* parts[] = {head.data(), code.data()};
    const GLint lengths[] = {static_cast<GLint>(head.size()), static_cast<GLint>(code.size())};
    glShaderSource(id_, 2, parts, lengths);
    glCompileShader(id_);
    GLint good = 0;
    glGetShaderiv(id_, GL_COMPILE_STATUS, &good);
    if (good) return;
    char log[2048] = "";
    glGetShaderInfoLog(id_, sizeof log, nullptr, log);
    glDeleteShader(id_);
    throw std::runtime_error(fmt::format("{} shader {}: {}", kind == GL_VERTEX_SHADER ? "vertex" : "fragment", name, log));
  }
  Shader(const Shader&) = delete;
  Shader& operator=(const Shader&) = delete;
  ~Shader() { glDeleteShader(id_); }
  GLuint Id() const { return id_; }

 private:
  GLuint id_;
};

}  // namespace

void GlBuffer::Fill(GLenum target, const void* data, std::size_t bytes, GLenum usage) const {
  Bind(target);
  glBufferData(target, static_cast<GLsizeiptr>(bytes), data, usage);
}

void GlAttribute(GLuint index, int count, GLenum type, std::size_t stride, std::size_t offset, GLuint divisor) {
  glEnableVertexAttribArray(index);
  glVertexAttribPointer(index, count, type, type == GL_UNSIGNED_BYTE, static_cast<GLsizei>(stride), reinterpret_cast<const void*>(offset));
  glVertexAttribDivisor(index, divisor);
}

GlTexture::GlTexture(GLenum format, int width, int height) {
  Bind(0);
  glTexStorage2D(GL_TEXTURE_2D, 1, format, width, height);
  for (const GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER}) glTexParameteri(GL_TEXTURE_2D, filter, GL_LINEAR);
  for (const GLenum wrap : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T}) glTexParameteri(GL_TEXTURE_2D, wrap, GL_CLAMP_TO_EDGE);
}

void GlTexture::Bind(int unit) const {
  glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(unit));
  glBindTexture(GL_TEXTURE_2D, Id());
}

void GlTexture::Update(int x, int y, int width, int height, GLenum format, const void* pixels) const {
  Bind(0);
  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, format, GL_UNSIGNED_BYTE, pixels);
}

GlProgram::GlProgram(std::string_view name, std::string_view vertexCode, std::string_view fragmentCode) {
  const Shader vertex(GL_VERTEX_SHADER, name, vertexCode), fragment(GL_FRAGMENT_SHADER, name, fragmentCode);
  glAttachShader(Id(), vertex.Id());
  glAttachShader(Id(), fragment.Id());
  glLinkProgram(Id());
  GLint good = 0;
  glGetProgramiv(Id(), GL_LINK_STATUS, &good);
  if (good) return;
  char log[2048] = "";
  glGetProgramInfoLog(Id(), sizeof log, nullptr, log);
  throw std::runtime_error(fmt::format("program {}: {}", name, log));
}

void GlProgram::Set(const char* uniform, const glm::vec2& value) const { glUniform2fv(glGetUniformLocation(Id(), uniform), 1, &value[0]); }
void GlProgram::Set(const char* uniform, const glm::vec3& value) const { glUniform3fv(glGetUniformLocation(Id(), uniform), 1, &value[0]); }
void GlProgram::Set(const char* uniform, const glm::vec4& value) const { glUniform4fv(glGetUniformLocation(Id(), uniform), 1, &value[0]); }
void GlProgram::Set(const char* uniform, const glm::mat4& value) const {
  glUniformMatrix4fv(glGetUniformLocation(Id(), uniform), 1, GL_FALSE, &value[0][0]);
}

}  // namespace engine
