// Moves parts of models while they are shown: swings, fans, the hands of a clock.
//
//   #Seat1 tag=Sways SwayX=20 Seconds=2
//       swings a part by 20 degrees to each side around x, every 2 seconds; with Spin=90, it rotates by 90 degrees a second.
#pragma once

#include <glm/gtc/quaternion.hpp>
#include <vector>

namespace engine {

class SceneNode;

// Rotates a part around an axis: to and fro by an angle or, if the angle is 0, all the time.
struct Turn {
  SceneNode* Part;
  glm::quat Rest;
  glm::vec3 Axis;
  float Angle, Pace, Phase;
  void Advance(float seconds);
};

class Sways {
 public:
  static constexpr const char* Tag = "Sways";
  void Add(SceneNode& part);
  void Remove(const SceneNode& part);  // puts the part back into its first position
  void Advance(float seconds);

 private:
  std::vector<Turn> parts_;
};

}  // namespace engine
