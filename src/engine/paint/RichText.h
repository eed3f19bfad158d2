// Text with marks, broken into lines and fitted into a box.
//
//   const RichText text("<color=#e83a3a>Hurry!</color> 120 <sprite name=\"Gem\">", {.Size = 27}, icons);
//   const TextLines lines = text.Fit({300, 60});
//
// Marks: <color=#rrggbb> or #rrggbbaa, <size=30>, <size=+4>, <size=80%>, <voffset=3>, <nobr>, <u>, <link=id>, each up to its closing mark,
// and <br>, <sprite name="Gem" tint=1>. Anything else in angle brackets is text. In dark text, bright colours are darkened until they are
// readable.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/paint/Painter.h"

namespace engine {

struct TextStyle {
  float Size = 24;
  engine::Weight Weight = Weight::Bold;
  engine::Color Color = Color::Hex(0x3b3a4a);
  bool Wrap = false;
  bool operator==(const TextStyle&) const = default;
};

struct TextLines {
  struct Picture {
    int Icon = 0;
    Rect Box;
    Color Tint;
  };
  struct Line {
    Rect Box;
    engine::Color Color;
  };
  struct Link {
    std::string Id;
    Rect Box;
  };
  std::vector<TextGlyph> Glyphs;
  std::vector<Picture> Pictures;
  std::vector<Line> Underlines;
  std::vector<Link> Links;
  Rect Area;         // the part of the box that the lines fill
  float Shrunk = 1;  // factor by which the text was shrunk to fit
  bool Cut = false;  // true if the text ends in "…", because shrinking wasn't enough
};

class RichText {
 public:
  RichText(std::string_view marked, const TextStyle& style, const Icons& icons);

  // The size of the text without shrinking, at most `width` wide if it wraps.
  glm::vec2 Measure(float width) const;
  // In a box that is too small, the text is first shrunk and then shortened. A number is never cut.
  // `stand` aligns the lines in the box: {0, 0} is the upper left, {0.5, 0.5} the middle.
  TextLines Fit(glm::vec2 box, glm::vec2 stand = {0, 0.5f}) const;

  char32_t Missing() const { return missing_; }  // a character that no font has, else 0

 private:
  // An icon, a word, or a part of a word with a look of its own.
  struct Piece {
    std::size_t first = 0, count = 0;  // of glyphs_
    int icon = -1;
    float space = 0, width = 0;  // space: before the piece
    float size = 0, lift = 0;
    Color color;
    int link = -1;
    bool underlined = false, tinted = false, rightToLeft = false, number = false;
    bool mayBreak = false, mustBreak = false;  // a line break before the piece
  };
  struct Marks;
  struct Line {
    std::size_t first, last;
    float width;
  };
  void Read(std::string_view marked, const Icons& icons);
  void AddWord(std::string_view word, const Marks& marks);
  void Add(Piece piece, const Marks& marks);
  std::vector<Line> Break(float width, float scale) const;
  std::vector<Line> Balance(float width, float scale) const;
  float HeightOf(const Line& line) const;
  glm::vec2 SizeOf(const std::vector<Line>& lines) const;
  bool Fits(const std::vector<Line>& lines, glm::vec2 box, float scale) const;
  std::optional<TextLines> Shorten(glm::vec2 box, glm::vec2 stand) const;
  std::vector<std::size_t> Order(const Line& line) const;
  TextLines Arrange(const std::vector<Line>& lines, glm::vec2 box, glm::vec2 stand, float scale) const;

  TextStyle style_;
  std::vector<Glyph> glyphs_;
  std::vector<Piece> pieces_;
  std::vector<std::string> links_;
  float pendingSpace_ = 0;
  bool breakNext_ = false, newLineNext_ = false;
  char32_t missing_ = 0;
};

}  // namespace engine
