// Parts that move by themselves for as long as they are shown: swings, fans, the hands of a clock.
//
//   #Seat1 tag=Sways SwayX=20 Seconds=2
//       turns a part to and fro by 20 degrees around x; a part with Spin=90 goes round and round, 90 degrees in a second.
#pragma once

#include <glm/gtc/quaternion.hpp>
#include <vector>

namespace engine {

class SceneNode;

// Turns around an axis: to and fro by an angle, or all the time when it is 0.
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
  void Remove(const SceneNode& part);  // leaves it as it was made
  void Advance(float seconds);

 private:
  std::vector<Turn> parts_;
};

}  // namespace engine
