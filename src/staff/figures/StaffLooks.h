#pragma once

#include <fmt/format.h>

#include <map>
#include <string>

#include "engine/world/Models.h"

namespace staff {

// Gives each new figure the next look of its kind, such as firefighter_1 to firefighter_4.
class StaffLooks {
 public:
  StaffLooks(engine::Models& models, engine::SceneNode& scene) : models_(models), scene_(scene) {}

  engine::SceneNode& Spawn(const std::string& kind, foundation::IDisposer& owner) {
    int& look = looks_[kind];
    if (!models_.Has(fmt::format("{}_{}", kind, ++look))) look = 1;
    return models_.Make(fmt::format("{}_{}", kind, look), owner, &scene_);
  }

 private:
  engine::Models& models_;
  engine::SceneNode& scene_;
  std::map<std::string, int> looks_;
};

}  // namespace staff
