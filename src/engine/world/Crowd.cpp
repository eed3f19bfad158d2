#include "engine/world/Crowd.h"

#include <fmt/format.h>

#include <algorithm>
#include <glm/geometric.hpp>
#include <stdexcept>

namespace engine {
namespace {

constexpr std::size_t Turns = 4;  // frames in which each of them looks ahead once
constexpr float Beside = 0.6f;
constexpr glm::vec3 Size{2, 2.4f, 2};

}  // namespace

Crowd::Crowd(const std::vector<WalkingGround>& grounds, const World& world, foundation::IFrameTimeProvider& time,
             foundation::IDisposer& disposer)
    : mesh_(grounds) {
  time.OnUpdate().Subscribe(disposer, [this](const foundation::FrameTimeData& frame) { Advance(frame.DeltaTime()); });
  world.EveryPicture().Subscribe(disposer, [this, &world, &time] {
    const float now = time.Time();
    Show(world, now - std::exchange(shownAt_, now));
  });
}

float Crowd::RoomAround(glm::vec3 point) const {
  float room = Room;
  for (const Walker* other : visible_) room = std::min(room, glm::distance(point, other->Target()));
  return room;
}

bool Crowd::IsFree(glm::vec3 point) const {
  return std::ranges::none_of(visible_, [&](const Walker* other) { return glm::distance(point, other->Position()) < Beside; });
}

std::vector<std::pair<glm::vec3, glm::vec3>> Crowd::Ways() const {
  std::vector<std::pair<glm::vec3, glm::vec3>> ways;
  for (const NavigationAgent* agent : walking_) ways.emplace_back(agent->walker_.Position(), agent->walker_.Target());
  return ways;
}

void Crowd::Advance(float seconds) {
  for (std::size_t i = ++frame_ % Turns; i < walking_.size(); i += Turns) walking_[i]->walker_.LookAhead(visible_);
  std::erase_if(walking_, [&](NavigationAgent* agent) {
    const bool hasArrived = agent->walker_.Advance(seconds);
    if (hasArrived) arrived_.push_back(agent);
    return hasArrived;
  });
  // Whoever hears of it may send people anywhere, or dismiss them.
  for (NavigationAgent* agent : std::exchange(arrived_, {}))
    if (!agent->walker_.IsUnderWay()) agent->reached_.Publish();
}

// Who is out of the picture is put into place when he comes into it, or when the place that his body was left at does.
void Crowd::Show(const World& world, float seconds) {
  const Camera* const camera = world.MainCamera();
  if (!camera) return;
  const Frustum seen = camera->Volume();
  for (NavigationAgent* agent : agents_)
    if (agent->isRestless_ && (seen.Sees({agent->walker_.Position(), Size}) || seen.Sees({agent->body_.WorldPosition(), Size})))
      agent->isRestless_ = agent->figure_.Show(agent->walker_, seconds);
}

std::string ToText(glm::vec3 position) { return fmt::format("({:.2f}, {:.2f}, {:.2f})", position.x, position.y, position.z); }

NavigationAgent::NavigationAgent(Crowd& crowd, SceneNode& body, foundation::IDisposer& disposer)
    : crowd_(crowd), body_(body), figure_(body), stay_(disposer) {
  crowd.agents_.push_back(this);
  crowd.visible_.push_back(&walker_);
  foundation::OnDisposal(stay_, [this] {
    std::erase(crowd_.agents_, this);
    std::erase(crowd_.walking_, this);
    std::erase(crowd_.visible_, &walker_);
  });
}

void NavigationAgent::SetPosition(glm::vec3 position, float heading, bool sits) {
  ClearDestination();
  walker_.Place(position, heading, sits);
  figure_.Place(walker_);
}

std::exception_ptr NavigationAgent::SetDestination(glm::vec3 target, float maxSampleDistance, const Ending& ending, float delay) {
  const std::optional<std::vector<glm::vec3>> way = crowd_.mesh_.FindWay(walker_.Position(), target, maxSampleDistance);
  if (!way) {
    ClearDestination();
    const char* const reason = crowd_.mesh_.Nearest(target, maxSampleDistance) ? "InvalidTarget" : "TargetNotOnMesh";
    return std::make_exception_ptr(std::runtime_error(fmt::format("Reason: {}. Message: {}", reason, ToText(target))));
  }
  if (!walker_.IsUnderWay()) crowd_.walking_.push_back(this);
  walker_.Follow(*way, speed_, ending, delay);
  isRestless_ = true;
  return nullptr;
}

void NavigationAgent::ClearDestination() {
  if (std::erase(crowd_.walking_, this)) walker_.Stop();
}

void NavigationAgent::SetVisible(bool visible) {
  if (visible == body_.IsActive()) return;
  body_.SetActive(visible);
  if (visible)
    crowd_.visible_.push_back(&walker_);
  else
    std::erase(crowd_.visible_, &walker_);
}

}  // namespace engine
