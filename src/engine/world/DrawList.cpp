#include "engine/world/DrawList.h"

#include <algorithm>
#include <cmath>

#include "engine/world/SceneNode.h"

namespace engine {
namespace {
constexpr float CellSize = 16;
constexpr float WideSize = 32;  // larger models share one cell for the whole map
constexpr unsigned FramesOfRest = 30;
}  // namespace

void DrawList::Add(SceneNode& node) {
  node.drawListIndex_ = static_cast<int>(moving_.size());
  moving_.push_back(&node);
}

void DrawList::Remove(SceneNode& node) {
  auto& list = node.cell_ ? node.cell_->Nodes : moving_;
  if (node.cell_) ++node.cell_->Version;
  node.cell_ = nullptr;
  list.back()->drawListIndex_ = node.drawListIndex_;
  list[static_cast<std::size_t>(node.drawListIndex_)] = list.back();
  list.pop_back();
}

void DrawList::Changed(SceneNode& node) {
  node.changedAt_ = frame_;
  if (!node.cell_) return;
  ++node.restarts_;
  Remove(node);
  Add(node);
}

bool DrawList::HasSettled(const SceneNode& node) const {
  if (node.restarts_ >= SceneNode::NeverRests) return false;
  if (std::any_of(node.wear_.begin(), node.wear_.end(), [](auto& wear) { return wear.Override; })) return false;  // overrides may pulse
  return frame_ - node.changedAt_ >= FramesOfRest << std::min(node.restarts_, 6);
}

DrawListCell& DrawList::CellFor(const SceneNode& node) {
  const Bounds box = node.model_->Box.Transformed(node.Transform());
  const bool wide = std::max(box.Size.x, box.Size.z) > WideSize;
  const auto index = [&](float place) { return wide ? 0 : static_cast<int>(std::floor(place / CellSize)); };
  auto& cell = cellOf_[{wide, index(box.Centre.x), index(box.Centre.z)}];
  if (!cell) {
    cell = std::make_unique<DrawListCell>();
    cell->IsWide = wide;
    cells_.push_back(cell.get());
  }
  if (cell->Nodes.empty()) cell->Box = {};
  cell->Box.Encapsulate(box);
  return *cell;
}

void DrawList::Update() {
  ++frame_;
  for (std::size_t i = moving_.size(); i-- > 0;) {
    SceneNode& node = *moving_[i];
    node.Transform();  // computed once a frame, because only the first change after that is noticed
    if (!HasSettled(node)) continue;
    DrawListCell& cell = CellFor(node);
    Remove(node);
    node.cell_ = &cell;
    node.drawListIndex_ = static_cast<int>(cell.Nodes.size());
    cell.Nodes.push_back(&node);
    ++cell.Version;
  }
}

}  // namespace engine
