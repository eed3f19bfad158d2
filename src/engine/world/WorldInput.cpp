#include "engine/world/WorldInput.h"

#include <algorithm>
#include <glm/geometric.hpp>

namespace engine {

WorldInput::Found WorldInput::Find(glm::vec2 pixel) const {
  const auto cameras = world_.Cameras();
  for (auto camera = cameras.rbegin(); camera != cameras.rend(); ++camera) {  // the camera drawn last lies on top
    const auto hits = world_.HitsOf((*camera)->RayThrough(pixel));
    if (hits.empty()) continue;
    SceneNode* listener = hits.front().Target;
    while (listener && !listener->HasInput()) listener = listener->Parent();
    return {hits.front().Target, listener};
  }
  return {};
}

void WorldInput::Press(const PointerEvent& event) {
  const Found found = Find(event.Position);
  Finger& finger = fingers_.emplace_back(Finger{event.Finger, event.Position});
  if (found.Hit) finger.Hit = *found.Hit;
  if (found.Listener) finger.Listener = *found.Listener;
}

void WorldInput::Release(int number, glm::vec2 position) {
  const auto found = std::ranges::find(fingers_, number, &Finger::Number);
  if (found == fingers_.end()) return;
  const Finger finger = std::move(*found);
  fingers_.erase(found);
  if (!finger.HasDragged && finger.Listener && Find(position).Listener == finger.Listener.Get())
    finger.Listener->Input().clicks_.Publish(finger.Hit.Get());
}

void WorldInput::CountAsDrag(int number) {
  for (Finger& finger : fingers_)
    if (finger.Number == number) finger.HasDragged = true;
}

void WorldInput::CountAllAsDrags() {
  for (Finger& finger : fingers_) finger.HasDragged = true;
}

bool WorldInput::HandlePointer(const PointerEvent& event) {
  pointers_.Publish(event);
  switch (event.What) {
    case PointerEvent::Kind::Down:
      Press(event);
      break;
    case PointerEvent::Kind::Move:
      for (Finger& finger : fingers_)
        if (finger.Number == event.Finger) finger.HasDragged |= glm::distance(event.Position, finger.Start) >= dragThreshold_;
      break;
    case PointerEvent::Kind::Up:
      Release(event.Finger, event.Position);
      break;
    case PointerEvent::Kind::Cancel:
      std::erase_if(fingers_, [&](const Finger& finger) { return finger.Number == event.Finger; });
      break;
  }
  return true;
}

bool WorldInput::HandleScroll(const ScrollEvent& event) {
  scrolls_.Publish(event);
  return true;
}

}  // namespace engine
