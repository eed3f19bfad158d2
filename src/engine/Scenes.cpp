#include "engine/Scenes.h"

#include <fmt/format.h>

#include <stdexcept>
#include <string>

#include "engine/Blueprint.h"

namespace engine {
namespace {

constexpr std::size_t NodesPerFrame = 300;  // about a millisecond

}  // namespace

SceneNode& Scenes::LoadNow(std::string_view name, foundation::IDisposer& owner, SceneNode& parent) {
  return models_.Make(name, owner, &parent);
}

foundation::Promise<foundation::Ref<SceneNode>> Scenes::Load(std::string_view name, foundation::IDisposer& owner, SceneNode& parent,
                                                             Progress progress) {
  using Loaded = foundation::Promise<foundation::Ref<SceneNode>>;
  if (!models_.Has(name)) return Loaded::Reject(std::runtime_error(fmt::format("There is no scene '{}'", name)));

  const Blueprint& plan = models_.Plan(name);
  SceneNode& scene = Models::MakeAlone(plan, owner, parent.Layer());
  foundation::Resolver<foundation::Ref<SceneNode>> result;
  auto& steps = foundation::MakeOwned<foundation::Disposer>(scene);
  const auto step = [&plan, &scene, &steps, place = foundation::Ref<SceneNode>(parent), result, progress = std::move(progress),
                     next = std::size_t{0}, made = std::size_t{0}, all = plan.Count()]() mutable {
    for (std::size_t now = 0; now < NodesPerFrame && next < plan.Children.size(); ++next) {
      const Blueprint& child = plan.Children[next];
      Models::Make(child, scene, &scene);
      now += child.Count();
      made += child.Count();
    }
    const bool complete = next == plan.Children.size();
    if (progress) progress(complete ? 1.f : static_cast<float>(made) / static_cast<float>(all));
    if (!complete || scene.IsDisposed()) return;  // whoever hears the progress may end the level
    steps.Dispose();
    scene.SetParent(place.Get());
    result.Resolve(scene);
  };
  dispatcher_.EveryUpdate().Subscribe(steps, step);
  return result.Promise();
}

}  // namespace engine
