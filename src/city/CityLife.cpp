#include "city/CityLife.h"

#include <cmath>
#include <glm/geometric.hpp>
#include <glm/gtc/constants.hpp>
#include <stdexcept>

namespace city {
namespace {

constexpr glm::vec3 X{1, 0, 0}, Y{0, 1, 0}, Z{0, 0, 1};

}  // namespace

CityLife::CityLife(engine::SceneNode& scene, engine::Models& models, foundation::IFrameTimeProvider& time,
                   foundation::IDisposer& disposer) {
  for (engine::SceneNode* part : scene.FindAll("Sways")) AddSway(*part);
  for (engine::SceneNode* way : scene.FindAll("Round")) AddRound(*way, models, disposer);
  time.OnUpdate().Subscribe(disposer, [this](const foundation::FrameTimeData& frame) { Advance(frame.DeltaTime()); });
}

void CityLife::AddRound(engine::SceneNode& way, engine::Models& models, foundation::IDisposer& disposer) {
  std::vector<glm::vec3> points;
  for (const engine::SceneNode* point : way.Children()) points.push_back(point->Position());
  const bool isClosed = !points.empty() && points.front() == points.back();
  const float speed = way.Properties().Get<float>("Speed");
  Round round{engine::Path(points), isClosed, speed, 0, {}};
  if (round.Way.Length() == 0) throw std::invalid_argument(way.Properties().Place() + ": a round needs at least two points");
  const std::string who = way.Properties().Get<std::string>("Who");
  for (std::size_t begin = 0; begin < who.size();) {
    const std::size_t end = std::min(who.find(',', begin), who.size());
    engine::SceneNode& traveller = models.Make(who.substr(begin, end - begin), disposer, &way);
    traveller.SetMoving();
    AddGait(traveller, speed);
    round.Travellers.push_back(&traveller);
    begin = end + 1;
  }
  round.Gone = std::fmod(0.38f * static_cast<float>(rounds_.size()), 1.f) * round.Way.Length();  // they don't all start at a corner
  rounds_.push_back(std::move(round));
}

// Whatever it has to move along with: legs, wheels or wings.
void CityLife::AddGait(engine::SceneNode& traveller, float speed) {
  const float step = speed * 7, roll = speed / 0.3f, flap = 16;
  const struct {
    const char* Part;
    glm::vec3 Axis;
    float Degrees, Pace;
  } parts[] = {{"LegLeft", X, 32, step},  {"LegRight", X, -32, step},  {"ArmLeft", X, -26, step}, {"ArmRight", X, 26, step},
               {"WingLeft", Z, 40, flap}, {"WingRight", Z, -40, flap}, {"Wheel1", X, 0, roll},    {"Wheel2", X, 0, roll},
               {"Wheel3", X, 0, roll},    {"Wheel4", X, 0, roll}};
  const auto phase = static_cast<float>(turns_.size());  // nobody marches in step
  for (const auto& [name, axis, degrees, pace] : parts)
    if (engine::SceneNode* part = traveller.Find(name))
      turns_.push_back({part, part->Rotation(), axis, glm::radians(degrees), pace, phase});
}

void CityLife::AddSway(engine::SceneNode& part) {
  const engine::Properties& says = part.Properties();
  if (says.Has("Spin")) {
    turns_.push_back({&part, part.Rotation(), Y, 0, glm::radians(says.Get<float>("Spin")), 0});
    return;
  }
  const glm::vec3 degrees{says.Get<float>("SwayX", 0), says.Get<float>("SwayY", 0), says.Get<float>("SwayZ", 0)};
  const float most = glm::length(degrees), pace = glm::two_pi<float>() / says.Get<float>("Seconds");
  if (most > 0) turns_.push_back({&part, part.Rotation(), degrees / most, glm::radians(most), pace, static_cast<float>(turns_.size())});
}

void CityLife::Advance(float seconds) {
  for (Round& round : rounds_) {
    const float length = round.Way.Length();
    round.Gone = std::fmod(round.Gone + round.Speed * seconds, length);
    float gone = round.Gone;
    for (engine::SceneNode* traveller : round.Travellers) {
      Place(round, gone, *traveller);
      gone = std::fmod(gone + length / static_cast<float>(round.Travellers.size()), length);
    }
  }
  for (Turn& turn : turns_) {
    turn.Phase = std::fmod(turn.Phase + turn.Pace * seconds, glm::two_pi<float>());
    const float angle = turn.Angle == 0 ? turn.Phase : turn.Angle * std::sin(turn.Phase);
    turn.Part->SetRotation(glm::angleAxis(angle, turn.Axis) * turn.Rest);
  }
}

// Between a point behind and a point ahead: so it goes softly round the corners.
void CityLife::Place(const Round& round, float gone, engine::SceneNode& traveller) {
  const float length = round.Way.Length(), reach = 0.3f + round.Speed * 0.5f;
  const auto at = [&](float place) {
    if (round.IsClosed) place -= length * std::floor(place / length);
    return round.Way.At(place / length);
  };
  const glm::vec3 back = at(gone - reach), front = at(gone + reach);
  traveller.SetPosition((back + front) / 2.f);
  const glm::vec3 way = front - back;
  traveller.SetRotation(glm::angleAxis(std::atan2(way.x, way.z), Y));
}

}  // namespace city
