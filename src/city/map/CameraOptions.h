// The developers' option to look through another camera. Works only while that camera exists.
#pragma once

#include "city/Interfaces.h"
#include "debug/Interfaces.h"
#include "foundation/Context.h"

namespace city {

class CameraOptions final : public foundation::Implements<debug::IOptions> {
 public:
  explicit CameraOptions(ICameraSwitchingModel& cameras) : cameras_(cameras) {}

  std::vector<debug::Option> Options() override {
    const auto read = [this] { return cameras_.ActiveCameraType().value_or(CameraType::Game); };
    return {{"Camera", "Camera", debug::ChoiceOf<CameraType>(read, [this](CameraType type) { cameras_.Switch(type); })}};
  }

 private:
  ICameraSwitchingModel& cameras_;
};

}  // namespace city
