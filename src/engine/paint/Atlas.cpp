#include "engine/paint/Atlas.h"

#include <algorithm>

namespace engine {

const Sprite* Atlas::Add(std::uint64_t key, const Bitmap& bitmap) {
  const int width = bitmap.Width + 1, height = bitmap.Height + 1;  // a gap between neighbours, which the filter would mix
  if (width > size_) return nullptr;
  auto row = std::find_if(rows_.begin(), rows_.end(), [&](const Row& one) {
    return one.height >= height && one.height <= height + height / 4 + 2 && one.right + width <= size_;
  });
  if (row == rows_.end()) {
    const int tall = height + height / 8;
    if (bottom_ + tall > size_) {  // no room for a new row: any row that is high enough will do
      row = std::find_if(rows_.begin(), rows_.end(), [&](const Row& one) { return one.height >= height && one.right + width <= size_; });
      if (row == rows_.end()) return nullptr;
    } else {
      row = rows_.insert(rows_.end(), {bottom_, tall, 0});
      bottom_ += tall;
    }
  }
  const auto small = [](int value) { return static_cast<std::int16_t>(value); };
  const Sprite sprite{small(row->right), small(row->top), small(bitmap.Width), small(bitmap.Height), small(bitmap.Left), small(bitmap.Top)};
  row->right += width;
  if (!bitmap.Pixels.empty()) arrivals_.push_back({sprite, bitmap.Pixels});
  return &(sprites_[key] = sprite);
}

void Atlas::Clear(int size) {
  size_ = size;
  bottom_ = 0;
  rows_.clear();
  sprites_.clear();
  arrivals_.clear();
}

}  // namespace engine
