// Sorts what is shown for the renderer: things that stand still lie together in cells of the map, whose geometry is made
// once; the rest is drawn anew in every frame. Nobody has to say which is which: what has not changed for a while stands
// still, and what often starts again waits longer the next time. Models that are made to move never settle.
#pragma once

#include <map>
#include <memory>
#include <tuple>
#include <vector>

#include "engine/base/Bounds.h"

namespace engine {

class SceneNode;

struct DrawListCell {
  bool IsWide = false;            // holds the ground and the like, all over the map
  Bounds Box;                     // around all that was ever in it
  std::vector<SceneNode*> Nodes;  // all with models
  unsigned Version = 0;           // changes with the contents
};

class DrawList {
 public:
  // Once in each frame, before drawing: lets what came to rest join its cell.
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
  unsigned frame_ = 100000;  // so that what has never changed counts as old
};

}  // namespace engine
