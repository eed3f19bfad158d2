// Turns the player's fingers into taps on nodes of the world.
//
//   WorldInput input(world);
//   router.Add(disposer, input);                                   // behind the interface
//   sign.Input().Clicks().Subscribe(disposer, [this] { Open(); });  // see NodeInput.h
//   input.Pointers().Subscribe(disposer, …);                       // all input, for moving the map
//
// An event goes to the nearest node with a collider or, if that has no Input(), to the first node above it that has one.
#pragma once

#include <vector>

#include "engine/base/Input.h"
#include "engine/world/World.h"
#include "foundation/Ref.h"

namespace engine {

class WorldInput final : public IInputReceiver {
 public:
  explicit WorldInput(World& world) : world_(world) {}

  // Input that the interface hasn't used, published before the nodes get it.
  const foundation::IObservable<PointerEvent>& Pointers() const { return pointers_; }
  const foundation::IObservable<ScrollEvent>& Scrolls() const { return scrolls_; }

  // A finger drags once it has moved this many pixels.
  float DragThreshold() const { return dragThreshold_; }
  void SetDragThreshold(float pixels) { dragThreshold_ = pixels; }
  // Keeps a finger from tapping, however little it has moved. For subscribers of Pointers().
  void CountAsDrag(int finger);
  void CountAllAsDrags();

  bool HandlePointer(const PointerEvent& event) override;
  bool HandleScroll(const ScrollEvent& event) override;

 private:
  struct Finger {
    int Number;
    glm::vec2 Start;
    bool HasDragged = false;
    foundation::Ref<SceneNode> Hit{}, Listener{};
  };
  struct Found {
    SceneNode *Hit = nullptr, *Listener = nullptr;
  };
  Found Find(glm::vec2 pixel) const;
  void Press(const PointerEvent& event);
  void Release(int number, glm::vec2 position);

  World& world_;
  foundation::Subject<PointerEvent> pointers_;
  foundation::Subject<ScrollEvent> scrolls_;
  std::vector<Finger> fingers_;
  float dragThreshold_ = 12;
};

}  // namespace engine
