// The city lives by itself, whatever the game does: cars, people and birds go their rounds, swings swing.
//
//   node #Street tag=Round Who=taxi,car_blue Speed=2.6 points=0,0,0,9,0,0,9,0,9,0,0,0
//       sends a taxi and a car through the points, again and again. Where the last point isn't the first, they start anew.
//   #Seat1 tag=Sways SwayX=20 Seconds=2
//       turns a part to and fro by 20 degrees around x; a part with Spin=90 goes round and round, 90 degrees in a second.
#pragma once

#include <glm/gtc/quaternion.hpp>
#include <vector>

#include "engine/Models.h"
#include "engine/Path.h"
#include "foundation/FrameTime.h"

namespace city {

class CityLife {
 public:
  CityLife(engine::SceneNode& scene, engine::Models& models, foundation::IFrameTimeProvider& time, foundation::IDisposer& disposer);

 private:
  struct Round {
    engine::Path Way;
    bool IsClosed;
    float Speed, Gone = 0;
    std::vector<engine::SceneNode*> Travellers;  // at equal distances
  };
  // Turns around an axis: to and fro by an angle, or all the time when it is 0.
  struct Turn {
    engine::SceneNode* Part;
    glm::quat Rest;
    glm::vec3 Axis;
    float Angle, Pace, Phase;
  };

  void AddRound(engine::SceneNode& way, engine::Models& models, foundation::IDisposer& disposer);
  void AddGait(engine::SceneNode& traveller, float speed);
  void AddSway(engine::SceneNode& part);
  void Advance(float seconds);
  static void Place(const Round& round, float gone, engine::SceneNode& traveller);

  std::vector<Round> rounds_;
  std::vector<Turn> turns_;
};

}  // namespace city
