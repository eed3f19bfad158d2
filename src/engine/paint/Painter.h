// Draws the interface: rounded boxes, shadows, texts and icons, collected into few draw calls.
//
//   painter.Begin({720, 1280}, 1);                                   // pixels of the window, pixels for one unit
//   painter.Box({20, 20, 200, 80}, 24, {Color::Hex(0x86d65b), Color::Hex(0x4fb03c)});
//   painter.Icon(icons.Find("Gem"), {30, 30, 60, 60});
//   painter.End();
//
// OpenGL is needed only by End and by a full atlas. Later shapes cover earlier ones.
#pragma once

#include <cstdint>
#include <glm/vec4.hpp>
#include <memory>
#include <span>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/base/ScreenTransform.h"
#include "engine/paint/Atlas.h"
#include "engine/paint/Gradient.h"
#include "engine/paint/Icons.h"

namespace engine {

// Two colours, from top to bottom or from left to right.
struct Fill {
  Color From, To;
  bool Across = false;
  Fill(Color color = {0, 0, 0, 0}) : From(color), To(color) {}  // NOLINT(google-explicit-constructor)
  Fill(Color from, Color to, bool across = false) : From(from), To(to), Across(across) {}
  bool IsVisible() const { return From.A || To.A; }
  bool operator==(const Fill&) const = default;
};

// A glyph of a text. Its place on the baseline and its size are in units.
struct TextGlyph {
  std::uint32_t Index = 0;
  std::uint16_t Face = 0;
  glm::vec2 Place{0};
  float Size = 0;
  engine::Color Color;
};

enum class IconColors { Own, Grey, Flat };  // Flat: a silhouette in the colour of its tint

class Painter {
 public:
  explicit Painter(const Icons& icons);
  ~Painter();

  void Begin(glm::vec2 pixels, float scale);
  void End();

  void Box(const Rect& box, float radius, const Fill& fill);
  void Box(const Rect& box, float radius, const Fill& fill, const Gradient& gradient);
  void Border(const Rect& box, float radius, float width, Color color);
  // Draws only outside the box.
  void Shadow(const Rect& box, float radius, float blur, Color color);
  // A part of a ring, clockwise from the top; `share` is 0 to 1.
  void Arc(const Rect& box, float width, float share, Color color);
  void Icon(int icon, const Rect& box, Color tint = {}, IconColors colors = IconColors::Own);
  // `area` encloses all glyphs; `instead` replaces their colours.
  void Text(std::span<const TextGlyph> glyphs, glm::vec2 origin, const Rect& area, const Color* instead = nullptr);

  // Everything up to EndGroup is drawn as one picture, which `alpha` fades as a whole. `area` encloses all of it.
  void BeginGroup(const Rect& area);
  void EndGroup(float alpha);

  // Applies to everything drawn from now on. Copy it, change it, then restore the copy.
  struct State {
    engine::ScreenTransform ScreenTransform;  // from units to pixels
    float Alpha = 1;
    Rect Clip;  // in pixels
  };
  State Now;
  void Clip(const Rect& box) { Now.Clip = Now.Clip.Intersect(Bounds(Place(box))); }
  // Returns false if the clip hides the whole box.
  bool Sees(const Rect& box) const { return Now.ScreenTransform.Map(box).Overlaps(Now.Clip); }

 private:
  enum class Kind { Opaque, Plain, Rounded, Ring, Arc, Picture, GreyPicture, FlatPicture, Group, OpenGroup };
  struct Vertex {
    glm::vec2 place, uv;
    Color color;
    glm::vec4 shape;
  };
  struct Batch {
    Kind kind = Kind::Plain;
    std::vector<Vertex> vertices;
    std::vector<Rect> areas;
    int group = 0;  // number of groups around it
    Rect area;      // of a group
  };
  // A whole shape, of which Add draws a part; uv and colours are those of the whole.
  struct Quad {
    Rect whole, uv;
    Fill fill;
    glm::vec4 shape{0};
    const Gradient* gradient = nullptr;  // over the fill
  };
  // A large box, and the part of it that needn't be drawn because a later one covers it.
  struct Large {
    std::size_t batch, vertex;
    Rect area, hidden;
  };
  struct Graphics;  // the OpenGL objects

  float Zoom() const { return Now.ScreenTransform.Scale(); }
  bool Turned() const { return Now.ScreenTransform.IsTurned(); }
  bool Still() const { return !Turned() && Now.ScreenTransform.Axis.x == scale_; }
  Rect Place(const Rect& box) const;
  float Radius(const Rect& placed, float units) const;  // in pixels, and no larger than fits
  // A box with round corners and a margin around it. `edge` goes to the shader: the edge's sharpness, or the width of a border.
  static Quad Rounded(const Rect& placed, float radius, const Fill& fill, float margin = 1, float edge = 1);
  void Rim(Kind kind, const Rect& outer, const Rect& hole, const Quad& quad);
  void Add(Kind kind, const Rect& part, const Quad& quad);
  void AddTo(Batch& batch, const Rect& part, const Quad& quad);
  Rect Bounds(const Rect& placed) const;
  Batch& BatchFor(Kind kind, const Rect& area);
  Batch& NewBatch(Kind kind);
  const Sprite& GlyphSprite(const TextGlyph& glyph, float pixels, int quarter);
  const Sprite& IconSprite(int icon, int pixels);
  const Sprite& Keep(std::uint64_t key, const Bitmap& bitmap);
  void Remember(Kind kind, const Batch& batch, const Rect& area);
  void Collect(std::size_t batch);
  void Divide();  // later shapes don't join earlier batches
  void Draw();

  const Icons& icons_;
  Atlas atlas_{1024};
  glm::vec2 pixels_{0};
  float scale_ = 1;
  std::vector<Batch> batches_;  // reused from frame to frame
  std::size_t used_ = 0, barrier_ = 0;
  std::vector<Large> large_;
  std::vector<Vertex> vertices_;  // of all batches
  std::vector<Rect> groups_;      // the areas of the open groups
  std::unique_ptr<Graphics> graphics_;
};

}  // namespace engine
