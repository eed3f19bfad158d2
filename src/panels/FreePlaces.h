// Keeps bubbles over the map clear of the HUD's buttons and of the tutorials' arrows.
//
//   map.Put(bubble, node, 2, places.For(bubble));
//   const glm::vec2 seen = places.Near({90, 120}, middle);  // for something else of that size
#pragma once

#include <list>
#include <optional>

#include "panels/Interfaces.h"

namespace panels {

class FreePlaces final {
 public:
  using Find = std::function<glm::vec2(glm::vec2 size, glm::vec2 place)>;
  using Area = std::function<std::optional<engine::Rect>()>;  // on the screen; empty while hidden
  // The HUD provides this function. It returns the free place next to the wanted one, for a box of this size.
  void SetFind(foundation::IDisposer& owner, Find find) {
    find_ = std::move(find);
    foundation::OnDisposal(owner, [this] { find_ = {}; });
  }

  void Take(foundation::IDisposer& owner, Area area) {
    const auto taken = taken_.insert(taken_.end(), std::move(area));
    foundation::OnDisposal(owner, [this, taken] { taken_.erase(taken); });
  }
  const std::list<Area>& Taken() const { return taken_; }

  OverTheMap::Aside For(const engine::Element& element) const {
    return [this, &element](glm::vec2 place) { return Near({element.Frame().Width, element.Frame().Height}, place); };
  }
  glm::vec2 Near(glm::vec2 size, glm::vec2 place) const { return find_ ? find_(size, place) : place; }

 private:
  Find find_;
  std::list<Area> taken_;
};

}  // namespace panels
