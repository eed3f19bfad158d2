// Keeps what hangs over the map clear of the buttons at the edges of the screen.
//
//   map.Put(bubble, node, 2, places.For(bubble));
#pragma once

#include "panels/Interfaces.h"

namespace panels {

class FreePlaces final {
 public:
  using Find = std::function<glm::vec2(const engine::Element& element, glm::vec2 place)>;
  // For whoever has those buttons: finds the free place next to the one that an element would like.
  void SetFind(foundation::IDisposer& owner, Find find) {
    find_ = std::move(find);
    foundation::OnDisposal(owner, [this] { find_ = {}; });
  }

  OverTheMap::Aside For(const engine::Element& element) const {
    return [this, &element](glm::vec2 place) { return find_ ? find_(element, place) : place; };
  }

 private:
  Find find_;
};

}  // namespace panels
