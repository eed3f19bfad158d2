// Lets tests touch and read the interface like a player.
#pragma once

#include <algorithm>
#include <functional>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/ui/Canvas.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"

namespace engine {

inline void Touch(Interface& interface, PointerEvent::Kind what, glm::vec2 units, int finger = 0) {
  interface.HandlePointer({what, finger, units * interface.Scale()});
}

// Taps the middle of the element. An element that covers it gets the tap instead.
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

// All visible labels with a text, from back to front.
inline std::vector<Label*> ReadLabels(const Interface& interface) {
  std::vector<Label*> labels;
  const std::function<void(Element&)> read = [&](Element& element) {
    if (!element.Visible()) return;
    if (auto* label = dynamic_cast<Label*>(&element); label && !label->Text().empty()) labels.push_back(label);
    for (Element* child : element.Children()) read(*child);
  };
  for (Canvas* canvas : interface.Canvases()) read(*canvas);
  return labels;
}
inline std::vector<std::string> ReadTexts(const Interface& interface) {
  std::vector<std::string> texts;
  for (const Label* label : ReadLabels(interface)) texts.push_back(label->Text());
  return texts;
}
// Taps the label with this text; of several, the one in front.
inline void Tap(Interface& interface, std::string_view text) {
  const std::vector<Label*> labels = ReadLabels(interface);
  const auto found = std::find_if(labels.rbegin(), labels.rend(), [&](const Label* label) { return label->Text() == text; });
  if (found == labels.rend()) throw std::runtime_error("No label has the text " + std::string(text));
  Tap(interface, **found);
}

}  // namespace engine
