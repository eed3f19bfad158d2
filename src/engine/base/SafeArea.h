// The screen's aspect ratio, and the part of the screen that no notch covers.
#pragma once

#include "engine/base/Geometry.h"

namespace engine {

// The game is designed for upright 9:16. Taller screens show more above and below, never less at the sides.
struct AspectRatioHelper {
  static constexpr float MinimumAspectRatio = 0.5625f;
  static float AspectRatio(glm::vec2 screen) { return screen.x / screen.y; }
  static float HeightIncreaseFactor(glm::vec2 screen) { return MinimumAspectRatio / AspectRatio(screen); }
};

// In pixels, with y growing upwards.
class SafeAreaHelper {
 public:
  // Called by the window. The origin of both rectangles is the screen's lower left corner.
  void SetScreen(glm::vec2 size, const Rect& safeArea) {
    size_ = size;
    safeArea_ = safeArea;
  }
  // Simulates a phone with a notch on any screen.
  void SetTestSafeAreaEnabled(bool enabled) { test_ = enabled; }
  bool TestSafeAreaEnabled() const { return test_; }

  Rect SafeArea() const { return test_ ? Rect{0, 0.04187192f * size_.y, 1125, 0.9039409f * size_.y} : safeArea_; }
  Rect ScreenRect() const { return {0, 0, size_.x, size_.y}; }
  float TopSafeAreaHeight() const { return size_.y - SafeArea().Bottom(); }  // y grows upwards, so Rect's bottom is the upper edge
  float BottomSafeAreaHeight() const { return SafeArea().Y; }
  float LeftSafeAreaWidth() const { return SafeArea().X; }
  float RightSafeAreaWidth() const { return test_ ? 0 : size_.x - SafeArea().Right(); }  // the test phone has no notch at the side

 private:
  glm::vec2 size_{720, 1280};
  Rect safeArea_{0, 0, 720, 1280};
  bool test_ = false;
};

}  // namespace engine
