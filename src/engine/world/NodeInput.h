// What fingers do on a node of the world.
//
//   sign.Input().Clicks().Subscribe(disposer, [this] { OpenPanel(); });
//
// A finger that drags the map, or stops its glide, ends with no click. ReactiveButton3D.h is for what can also be disabled.
#pragma once

#include "foundation/Subject.h"

namespace engine {

class SceneNode;

class NodeInput {
 public:
  // With what was hit: the listening node or one below it. Null if that has ended meanwhile.
  const foundation::IObservable<SceneNode*>& Clicks() const { return clicks_; }

 private:
  friend class WorldInput;
  foundation::Subject<SceneNode*> clicks_;
};

}  // namespace engine
