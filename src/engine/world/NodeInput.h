// Taps and drags on a node of the world.
//
//   sign.Input().Clicks().Subscribe(disposer, [this] { OpenPanel(); });
//
// A finger that drags the map or stops its glide doesn't click. For buttons that can be disabled, see ReactiveButton3D.h.
#pragma once

#include "foundation/Subject.h"

namespace engine {

class SceneNode;

class NodeInput {
 public:
  // Taps: the finger went up over the node without a drag. The value is the node that was hit, the listening one or one below it, or null
  // if it has ended meanwhile.
  const foundation::IObservable<SceneNode*>& Clicks() const { return clicks_; }

 private:
  friend class WorldInput;
  foundation::Subject<SceneNode*> clicks_;
};

}  // namespace engine
