// A developer option: lines in the city show where people are walking, and all ways of its vehicles.
#pragma once

#include <glm/geometric.hpp>

#include "debug/Interfaces.h"
#include "engine/world/Crowd.h"
#include "engine/world/Models.h"
#include "foundation/ContextParts.h"

namespace station {

class WayOptions final : public foundation::Implements<debug::IOptions> {
 public:
  WayOptions(const engine::SceneNode& scene, const engine::Crowd& crowd, engine::World& world, engine::Models& models,
             foundation::IDisposer& disposer)
      : scene_(scene), crowd_(crowd), world_(world), models_(models), driven_(disposer), walked_(disposer) {}

  std::vector<debug::Option> Options() override {
    return {{"FireStation", "Show ways", debug::Toggle{[this] { return isShown_; }, [this](bool shown) { Show(shown); }}}};
  }

 private:
  void Show(bool shown) {
    isShown_ = shown;
    driven_.Reset();
    walked_.Reset();
    if (!shown) return;
    for (const engine::SceneNode* path : scene_.FindAll("DrivingPath"))
      for (std::size_t i = 1; i < path->Children().size(); ++i)
        Draw("way_driven", path->Children()[i - 1]->WorldPosition(), path->Children()[i]->WorldPosition(), driven_);
    world_.EveryPicture().Subscribe(driven_, [this] {
      walked_.Reset();
      for (const auto& [from, to] : crowd_.Ways()) Draw("way_walked", from, to, walked_);
    });
  }
  void Draw(const char* model, const glm::vec3& from, const glm::vec3& to, foundation::IDisposer& until) {
    engine::SceneNode& line = models_.Make(model, until, &world_.Root());
    line.SetPosition(from);
    line.LookAt(to);
    line.SetScale({1, 1, glm::distance(from, to)});
  }

  const engine::SceneNode& scene_;
  const engine::Crowd& crowd_;
  engine::World& world_;
  engine::Models& models_;
  bool isShown_ = false;
  foundation::CustomLifecycle driven_, walked_;
};

}  // namespace station
