#pragma once

#include "city/CameraTypes.h"
#include "city/ConfigTypes.h"
#include "city/Interfaces.h"
#include "engine/world/Models.h"
#include "engine/world/World.h"
#include "foundation/Ref.h"
#include "foundation/Subject.h"

namespace city {

// Petals or snow before a camera. They move with it.
class Weather final {
 public:
  Weather(const CitySettingsBase& city, const GameCameraConfig& config, ICameraSwitchingModel& cameras, const ICameraViewPool& views,
          engine::World& world, engine::Models& models, foundation::IDisposer& disposer) {
    const auto above = std::ranges::find(config.Skies, city.DataPrefix, &GameCameraConfig::Sky::City);
    if (above == config.Skies.end()) return;
    // Each battle makes new cameras, so they need the effect again.
    cameras.OnCameraEnabled().Subscribe(disposer, [this, &sky = *above, &views, &world, &models, &disposer](CameraType type) {
      if (type != sky.Camera || eye_.Get() == &views.GetByType(type)) return;
      eye_ = views.GetByType(type);
      engine::SceneNode& place = engine::MakeNode(disposer, &world.Root());  // moves with the camera, but never turns
      const auto follow = [&place, &sky, eye = eye_] {
        if (!eye) return place.Dispose();
        place.SetWorldPosition(eye->Place().WorldPosition() + glm::vec3(sky.OffsetX, sky.OffsetY, sky.OffsetZ));
      };
      follow();
      world.EveryPicture().Subscribe(place, follow);
      world.AddEffect(place, place, models.Effect(sky.Weather)).Play();
    });
  }

 private:
  foundation::Ref<engine::Camera> eye_;
};

}  // namespace city
