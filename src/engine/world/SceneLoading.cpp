#include "engine/world/SceneLoading.h"

#include <fmt/format.h>

#include <stdexcept>

#include "engine/world/Blueprint.h"

namespace engine {
namespace {

constexpr std::size_t NodesInAFrame = 300;  // takes about a millisecond

const Blueprint& PlanOf(Models& models, std::string_view name) {
  if (!models.Has(name)) throw std::out_of_range(fmt::format("There is no scene '{}'", name));
  return models.Plan(name);
}

}  // namespace

SceneLoading::SceneLoading(Models& models, std::string_view name, foundation::IDisposer& owner)
    : plan_(PlanOf(models, name)), all_(plan_.Count()), scene_(Models::MakeAlone(plan_, owner, Layer::Default)) {
  scene_.SetName(std::string(name));
}

float SceneLoading::Continue() {
  const std::size_t end = made_ + NodesInAFrame;
  while (next_ < plan_.Children.size() && made_ < end) {
    const Blueprint& piece = plan_.Children[next_++];
    Models::Make(piece, scene_, &scene_);
    made_ += piece.Count();
  }
  return next_ == plan_.Children.size() ? 1.f : static_cast<float>(made_) / static_cast<float>(all_);
}

}  // namespace engine
