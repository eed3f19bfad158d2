#include "engine/world/Layer.h"

#include <algorithm>
#include <stdexcept>
#include <string>
#include <vector>

namespace engine {

Layer LayerNamed(std::string_view name) {
  static std::vector<std::string> names{"Default"};
  auto found = std::find(names.begin(), names.end(), name);
  if (found == names.end()) {
    if (names.size() == 32) throw std::length_error("No room for the layer " + std::string(name) + ": there are 32 already");
    found = names.insert(names.end(), std::string(name));
  }
  return static_cast<Layer>(found - names.begin());
}

}  // namespace engine
