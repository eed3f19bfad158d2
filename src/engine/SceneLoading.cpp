#include "engine/SceneLoading.h"

#include <algorithm>

#include "engine/Blueprint.h"

namespace engine {

SceneLoading::SceneLoading(Models& models, std::string_view name, foundation::IDisposer& owner)
    : plan_(models.Plan(name)), scene_(MakeNode(owner, nullptr, std::string(name))) {
  scene_.SetProperties(&plan_.Properties);
}

float SceneLoading::Continue() {
  constexpr std::size_t Steps = 10;
  const std::size_t all = plan_.Children.size();
  for (const std::size_t end = std::min(all, made_ + all / Steps + 1); made_ < end; ++made_)
    Models::Make(plan_.Children[made_], scene_, &scene_);
  return all == 0 ? 1 : static_cast<float>(made_) / static_cast<float>(all);
}

}  // namespace engine
