#include "engine/world/World.h"

#include <algorithm>

#include "engine/world/DrawList.h"
#include "engine/world/Effect.h"

namespace engine {
namespace {

// Ends with its owner or with its place, whichever comes first.
template <class Kind, class... A>
Kind& MakeAt(foundation::IDisposer& owner, World& world, SceneNode& place, A&&... arguments) {
  Kind& made = foundation::MakeOwned<Kind>(owner, world, place, std::forward<A>(arguments)...);
  auto& stay = foundation::MakeOwned<foundation::Disposer>(place);
  foundation::OnDisposal(stay, [&made] { made.Dispose(); });
  foundation::OnDisposal(made, [&stay] { stay.Dispose(); });
  return made;
}

}  // namespace

World::World() : drawList_(std::make_unique<engine::DrawList>()), root_(std::make_unique<SceneNode>()) { root_->world_ = this; }
World::~World() = default;

Camera& World::AddCamera(foundation::IDisposer& owner, SceneNode& place) { return MakeAt<Camera>(owner, *this, place); }
Effect& World::AddEffect(foundation::IDisposer& owner, SceneNode& place, const EffectSettings& settings) {
  return MakeAt<Effect>(owner, *this, place, settings);
}

std::vector<Camera*> World::Cameras() const {
  std::vector<Camera*> enabled;
  std::copy_if(cameras_.begin(), cameras_.end(), std::back_inserter(enabled), [](const Camera* camera) { return camera->IsEnabled(); });
  return enabled;
}

Camera* World::MainCamera() const {
  const auto cameras = Cameras();
  return cameras.empty() ? nullptr : cameras.front();
}

void World::Show(SceneNode& node) {
  if (node.model_) drawList_->Add(node);
  if (node.collider_) colliders_.push_back(&node);
  if (node.Tag() == Sways::Tag) sways_.Add(node);
}

void World::Hide(SceneNode& node) {
  if (node.Tag() == Sways::Tag) sways_.Remove(node);
  if (node.model_) drawList_->Remove(node);
  if (!node.collider_) return;
  const auto found = std::find(colliders_.begin(), colliders_.end(), &node);
  *found = colliders_.back();
  colliders_.pop_back();
}

std::vector<NodeHit> World::HitsOf(const Ray& ray) const {
  std::vector<NodeHit> hits;
  for (SceneNode* node : colliders_) {
    if (const auto hit = ray.Enters(*node->Collider(), node->Transform())) hits.push_back({*hit, node});
  }
  std::sort(hits.begin(), hits.end(), [](const NodeHit& a, const NodeHit& b) { return a.Distance < b.Distance; });
  return hits;
}

void World::Advance(float seconds) {
  for (Effect* effect : std::vector(effects_)) effect->Advance(seconds);
  sways_.Advance(seconds);
  std::vector<glm::mat4> views;
  for (const Camera* camera : Cameras()) views.push_back(camera->Projection() * camera->View());
  framesOfRest_ = views == views_ ? framesOfRest_ + 1 : 0;
  views_ = std::move(views);
}

}  // namespace engine
