// Sorts the visible nodes for the renderer. Nodes at rest share cells of the map, whose geometry is built once; the others are sent to the
// graphics card in every frame. A node is at rest once it hasn't changed for a while, and each time that it moves again this takes longer.
// Models marked as moving never settle.
#pragma once

#include <map>
#include <memory>
#include <tuple>
#include <vector>

#include "engine/base/Bounds.h"

namespace engine {

class SceneNode;

struct DrawListCell {
  bool IsWide = false;            // for the ground and other large models, all over the map
  Bounds Box;                     // around all nodes since the cell was last empty
  std::vector<SceneNode*> Nodes;  // all with models
  unsigned Version = 0;           // changes with the contents
};

class DrawList {
 public:
  // Called once a frame before drawing. Moves nodes that have come to rest into their cells.
  void Update();
  const std::vector<SceneNode*>& Moving() const { return moving_; }
  const std::vector<DrawListCell*>& Cells() const { return cells_; }

 private:
  friend class SceneNode;
  friend class World;
  void Add(SceneNode& node);
  void Remove(SceneNode& node);
  void Changed(SceneNode& node);
  bool HasSettled(const SceneNode& node) const;
  DrawListCell& CellFor(const SceneNode& node);

  using Key = std::tuple<int, int, int>;
  std::map<Key, std::unique_ptr<DrawListCell>> cellOf_;
  std::vector<DrawListCell*> cells_;
  std::vector<SceneNode*> moving_;
  unsigned frame_ = 100000;  // high, so that a node that has never changed counts as at rest
};

}  // namespace engine
