#include "engine/world/WorldInput.h"

#include <algorithm>
#include <glm/geometric.hpp>

namespace engine {

WorldInput::Found WorldInput::Find(glm::vec2 pixel) const {
  const auto cameras = world_.Cameras();
  for (auto camera = cameras.rbegin(); camera != cameras.rend(); ++camera) {  // the camera drawn last lies on top
    if (!(*camera)->Area().Contains(pixel)) continue;
    const auto hits = world_.HitsOf((*camera)->RayThrough(pixel), (*camera)->Layers());
    if (hits.empty()) continue;
    SceneNode* listener = hits.front().Target;
    while (listener && !listener->HasInput()) listener = listener->Parent();
    return {hits.front().Target, listener, hits.front().Point};
  }
  return {};
}

void WorldInput::Tell(const Finger& finger, foundation::Subject<NodePointer> NodeInput::*stream) {
  SceneNode* listener = finger.Listener.Get();
  if (!listener) return;
  NodePointer pointer = finger.Pointer;  // a subscriber may end the finger
  pointer.Target = finger.Hit.Get();
  (listener->Input().*stream).Publish(pointer);
}

void WorldInput::Press(const PointerEvent& event) {
  const Found found = Find(event.Position);
  Finger finger;
  finger.Pointer.Finger = event.Finger;
  finger.Pointer.Position = finger.Start = event.Position;
  finger.Pointer.Point = found.Point;
  if (found.Hit) finger.Hit = *found.Hit;
  if (found.Listener) finger.Listener = *found.Listener;
  fingers_.push_back(finger);
  Tell(finger, &NodeInput::downs_);
}

void WorldInput::Move(Finger& finger, glm::vec2 position) {
  finger.Pointer.Position = position;
  const bool begins = !finger.HasDragged && glm::distance(position, finger.Start) >= dragThreshold_;
  if (!begins && !finger.HasDragged) return;
  finger.HasDragged = true;
  const Finger told = finger;
  if (begins) Tell(told, &NodeInput::dragBegins_);
  Tell(told, &NodeInput::drags_);
}

void WorldInput::Release(int number, glm::vec2 position, bool clicks) {
  const auto found = std::find_if(fingers_.begin(), fingers_.end(), [&](const Finger& finger) { return finger.Pointer.Finger == number; });
  if (found == fingers_.end()) return;
  Finger finger = std::move(*found);
  fingers_.erase(found);
  finger.Pointer.Position = position;
  if (clicks && !finger.HasDragged && finger.Listener && Find(position).Listener == finger.Listener.Get())
    Tell(finger, &NodeInput::clicks_);
  Tell(finger, &NodeInput::ups_);
}

void WorldInput::CountAsDrag(int number) {
  for (Finger& finger : fingers_)
    if (finger.Pointer.Finger == number) finger.HasDragged = true;
}

void WorldInput::CountAllAsDrags() {
  for (Finger& finger : fingers_) finger.HasDragged = true;
}

void WorldInput::SetEnabled(bool enabled) {
  enabled_ = enabled;
  while (!enabled && !fingers_.empty()) Release(fingers_.back().Pointer.Finger, fingers_.back().Pointer.Position, false);
}

bool WorldInput::HandlePointer(const PointerEvent& event) {
  if (!enabled_) return false;
  pointers_.Publish(event);
  switch (event.What) {
    case PointerEvent::Kind::Down:
      Press(event);
      break;
    case PointerEvent::Kind::Move:
      for (std::size_t i = 0; i < fingers_.size(); ++i)
        if (fingers_[i].Pointer.Finger == event.Finger) Move(fingers_[i], event.Position);
      break;
    case PointerEvent::Kind::Up:
      Release(event.Finger, event.Position, true);
      break;
    case PointerEvent::Kind::Cancel:
      Release(event.Finger, event.Position, false);
      break;
  }
  return true;
}

bool WorldInput::HandleScroll(const ScrollEvent& event) {
  if (!enabled_) return false;
  scrolls_.Publish(event);
  return true;
}

}  // namespace engine
