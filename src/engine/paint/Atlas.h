// One large picture that holds many small ones: glyphs and icons in the sizes that are in use.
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
  std::int16_t Left = 0, Top = 0;                    // offset from the pen
};

class Atlas {
 public:
  explicit Atlas(int size) : size_(size) {}
  int Size() const { return size_; }

  const Sprite* Find(std::uint64_t key) const { return foundation::FindOrNull(sprites_, key); }
  // Null if there is no room left.
  const Sprite* Add(std::uint64_t key, const Bitmap& bitmap);
  // Removes all sprites and changes the size.
  void Clear(int size);

  // A sprite added since the last call, to be copied to the graphics card.
  struct Arrival {
    Sprite Place;
    std::vector<std::uint32_t> Pixels;
  };
  std::vector<Arrival> TakeArrivals() { return std::exchange(arrivals_, {}); }

 private:
  // Pictures of similar height share a row.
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
