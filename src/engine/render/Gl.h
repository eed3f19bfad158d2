// Owners and small helpers for OpenGL ES 3.0. Include this header only in the engine, to keep GL's names out of the game.
//
//   GlProgram program("panel", vertexCode, fragmentCode);      // without the #version line
//   GlVertexArray array;  array.Bind();
//   GlBuffer points;  points.Fill(GL_ARRAY_BUFFER, vertices);  // any contiguous list
//   GlAttribute(0, 2, GL_FLOAT, sizeof(Vertex), offsetof(Vertex, Position));
//   program.Use();  program.Set("size", glm::vec2(720, 1280));
//   GlTexture atlas(GL_R8, 1024, 1024);  atlas.Bind(0);
//
// GL objects are created on first use, so classes that also work without a window can have them as members.
#pragma once

#include <GLES3/gl3.h>

#include <cstddef>
#include <glm/fwd.hpp>
#include <iterator>
#include <string_view>
#include <utility>

namespace engine {

// The number of one GL object, deleted by the destructor.
template <void (*Generate)(GLsizei, GLuint*), void (*Delete)(GLsizei, const GLuint*)>
class GlObject {
 public:
  GlObject() = default;
  GlObject(GlObject&& other) noexcept : id_(std::exchange(other.id_, 0)) {}
  GlObject& operator=(GlObject&& other) noexcept {
    std::swap(id_, other.id_);
    return *this;
  }
  ~GlObject() {
    if (id_) Delete(1, &id_);
  }
  GLuint Id() const {
    if (!id_) Generate(1, &id_);
    return id_;
  }

 private:
  mutable GLuint id_ = 0;
};

using GlFramebuffer = GlObject<glGenFramebuffers, glDeleteFramebuffers>;
using GlRenderbuffer = GlObject<glGenRenderbuffers, glDeleteRenderbuffers>;

class GlVertexArray : public GlObject<glGenVertexArrays, glDeleteVertexArrays> {
 public:
  void Bind() const { glBindVertexArray(Id()); }
};

class GlBuffer : public GlObject<glGenBuffers, glDeleteBuffers> {
 public:
  void Bind(GLenum target) const { glBindBuffer(target, Id()); }
  // Binds the buffer and replaces its contents. Use GL_STREAM_DRAW for contents that change in every frame.
  void Fill(GLenum target, const void* data, std::size_t bytes, GLenum usage) const;
  template <class List>
  void Fill(GLenum target, const List& list, GLenum usage = GL_STATIC_DRAW) const {
    Fill(target, std::data(list), std::size(list) * sizeof(*std::data(list)), usage);
  }
};

// Connects an attribute of the bound vertex array to the bound buffer. Unsigned bytes arrive in the shader as 0 to 1, other types
// unchanged. With the divisor 1, the attribute advances once for each instance.
void GlAttribute(GLuint index, int count, GLenum type, std::size_t stride, std::size_t offset, GLuint divisor = 0);

// A texture with a linear filter, clamped at the edges.
class GlTexture : public GlObject<glGenTextures, glDeleteTextures> {
 public:
  GlTexture() = default;
  GlTexture(GLenum format, int width, int height);  // such as GL_R8, GL_RGBA8, GL_DEPTH_COMPONENT16
  void Bind(int unit) const;
  // Replaces a part; `format` is GL_RED, GL_RGBA, … with one byte for each channel, rows without gaps.
  void Update(int x, int y, int width, int height, GLenum format, const void* pixels) const;
};

// OpenGL creates and deletes programs one at a time, other objects in lists.
inline void GenProgram(GLsizei, GLuint* id) { *id = glCreateProgram(); }
inline void DeleteProgram(GLsizei, const GLuint* id) { glDeleteProgram(*id); }

class GlProgram : public GlObject<GenProgram, DeleteProgram> {
 public:
  GlProgram() = default;
  // Compiles and links. Throws std::runtime_error with the program's name and the compiler's message.
  GlProgram(std::string_view name, std::string_view vertexCode, std::string_view fragmentCode);
  void Use() const { glUseProgram(Id()); }
  // Sets a uniform of the program, which must be in use. Uniforms that the shader doesn't have are ignored.
  void Set(const char* uniform, const glm::vec2& value) const;
  void Set(const char* uniform, const glm::vec3& value) const;
  void Set(const char* uniform, const glm::vec4& value) const;
  void Set(const char* uniform, const glm::mat4& value) const;
};

}  // namespace engine
