// Taps and drags on a node of the world.
//
//   sign.Input().Clicks().Subscribe(disposer, [this] { OpenPanel(); });
//
// A finger that drags the map or stops its glide doesn't click. For buttons that can be disabled, see ReactiveButton3D.h.
#pragma once

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include "foundation/Subject.h"

namespace engine {

class SceneNode;

struct NodePointer {
  SceneNode* Target = nullptr;  // what was hit: the listening node or one below it
  int Finger = 0;
  glm::vec2 Position{0};  // in pixels of the window
  glm::vec3 Point{0};     // where the node was hit when the finger went down
};

class NodeInput {
 public:
  using Stream = foundation::IObservable<NodePointer>;
  const Stream& Downs() const { return downs_; }
  const Stream& Ups() const { return ups_; }        // wherever the finger goes up
  const Stream& Clicks() const { return clicks_; }  // taps: the finger went up over the node without a drag; published before Ups
  const Stream& DragBegins() const { return dragBegins_; }
  const Stream& Drags() const { return drags_; }

 private:
  friend class WorldInput;
  foundation::Subject<NodePointer> downs_, ups_, clicks_, dragBegins_, drags_;
};

}  // namespace engine
