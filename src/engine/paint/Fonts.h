// Turns words into glyphs and glyphs into pictures. Widths are in ems, so a word is shaped once for all sizes.
//
//   const Word& word = Fonts::Shared().Shape("Übung", Weight::Bold);
//   const float width = word.Width * fontSize;
//
// A character that the game's typeface lacks comes from another font of the system that has it.
#pragma once

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

#include "engine/base/Geometry.h"

namespace engine {

enum class Weight : std::uint8_t { Medium, Bold, Heavy };

struct Glyph {
  std::uint32_t Index = 0;
  std::uint16_t Face = 0;
  float X = 0, Y = 0;  // from the word's start on the baseline, y down
};

// A piece of text that is shaped at once and never broken into lines.
struct Word {
  std::vector<Glyph> Glyphs;
  float Width = 0;
  bool RightToLeft = false;
  char32_t Missing = 0;  // a character that no font has, else 0
};

// A picture in premultiplied colours. Each pixel is one number, with red in the lowest byte, then green, blue and alpha.
struct Bitmap {
  int Width = 0, Height = 0;
  int Left = 0, Top = 0;  // from the pen on the baseline, y down
  std::vector<std::uint32_t> Pixels;
};

class Fonts {
 public:
  // Shared by all interfaces of the process, and loaded with the first text.
  static Fonts& Shared();
  ~Fonts();

  // The result is valid until the next call.
  const Word& Shape(std::string_view text, Weight weight);
  // `shift` moves the glyph right by that part of a pixel.
  Bitmap Draw(std::uint16_t face, std::uint32_t glyph, float pixels, float shift) const;

  static constexpr float LineHeight = 1.3f;
  // Distance from a line's top to its baseline, so that capitals stand in the middle.
  static constexpr float Baseline = 1.01f;

 private:
  Fonts();
  struct Faces;
  std::unique_ptr<Faces> faces_;
};

}  // namespace engine
