// The player's fingers, for tests.
#pragma once

#include "engine/Interface.h"

namespace engine {

inline void Touch(Interface& interface, PointerEvent::Kind what, glm::vec2 units, int finger = 0) {
  interface.HandlePointer({what, finger, units * interface.Scale()});
}

// A tap on the middle of what is seen of the element. Whatever lies above it gets the tap instead.
inline void Tap(Interface& interface, const Element& element) {
  const glm::vec2 middle = element.ScreenFrame().Centre();
  Touch(interface, PointerEvent::Kind::Down, middle);
  Touch(interface, PointerEvent::Kind::Up, middle);
}

// Moves a finger in ten frames, and lifts it.
inline void Swipe(Interface& interface, glm::vec2 from, glm::vec2 to) {
  Touch(interface, PointerEvent::Kind::Down, from);
  for (int i = 1; i <= 10; ++i) {
    Touch(interface, PointerEvent::Kind::Move, from + (to - from) * (static_cast<float>(i) / 10));
    interface.Update(1 / 60.f);
  }
  Touch(interface, PointerEvent::Kind::Up, to);
}

inline void Wait(Interface& interface, float seconds) {
  for (float passed = 0; passed < seconds; passed += 1 / 60.f) interface.Update(1 / 60.f);
}

}  // namespace engine
