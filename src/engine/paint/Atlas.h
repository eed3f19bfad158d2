// One large picture that holds many small ones: glyphs and icons at the sizes in which they are shown.
#pragma once

#include <cstdint>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/paint/Fonts.h"
#include "foundation/Find.h"

namespace engine {

struct Sprite {
  std::int16_t X = 0, Y = 0, Width = 0, Height = 0;  // in the atlas
  std::int16_t Left = 0, Top = 0;                    // from the pen
};

class Atlas {
 public:
  explicit Atlas(int size) : size_(size) {}
  int Size() const { return size_; }

  const Sprite* Find(std::uint64_t key) const { return foundation::FindOrNull(sprites_, key); }
  // Null when there is no room left.
  const Sprite* Add(std::uint64_t key, const Bitmap& bitmap);
  // Forgets everything.
  void Clear(int size);

  // What came in since the last call, to be copied to the graphics card.
  struct Arrival {
    Sprite Place;
    std::vector<std::uint32_t> Pixels;
  };
  std::vector<Arrival> TakeArrivals() { return std::exchange(arrivals_, {}); }

 private:
  // Pictures of like height stand in one row.
  struct Row {
    int top, height, right;
  };
  int size_;
  int bottom_ = 0;
  std::vector<Row> rows_;
  std::unordered_map<std::uint64_t, Sprite> sprites_;
  std::vector<Arrival> arrivals_;
};

}  // namespace engine
