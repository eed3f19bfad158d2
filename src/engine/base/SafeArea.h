// How tall the screen is and which part of it no notch covers.
#pragma once

#include "engine/base/Geometry.h"

namespace engine {

// The game is made for upright 9:16. On taller screens more is seen above and below, never less at the sides.
struct AspectRatioHelper {
  static constexpr float MinimumAspectRatio = 0.5625f;
  static float AspectRatio(glm::vec2 screen) { return screen.x / screen.y; }
  static float HeightIncreaseFactor(glm::vec2 screen) { return MinimumAspectRatio / AspectRatio(screen); }
};

// In pixels of the screen, with y growing upwards.
class SafeAreaHelper {
 public:
  // The window tells. Both rectangles begin at the lower left.
  void SetScreen(glm::vec2 size, const Rect& safeArea) {
    size_ = size;
    safeArea_ = safeArea;
  }
  // Shows on any screen what a phone with a notch looks like.
  void SetTestSafeAreaEnabled(bool enabled) { test_ = enabled; }
  bool TestSafeAreaEnabled() const { return test_; }

  Rect SafeArea() const { return test_ ? Rect{0, 0.04187192f * size_.y, 1125, 0.9039409f * size_.y} : safeArea_; }
  Rect ScreenRect() const { return {0, 0, size_.x, size_.y}; }
  float TopSafeAreaHeight() const { return size_.y - SafeArea().Bottom(); }  // Rect calls the far edge bottom
  float BottomSafeAreaHeight() const { return SafeArea().Y; }
  float LeftSafeAreaWidth() const { return SafeArea().X; }
  float RightSafeAreaWidth() const { return test_ ? 0 : size_.x - SafeArea().Right(); }  // the test phone has no notch at the side

 private:
  glm::vec2 size_{720, 1280};
  Rect safeArea_{0, 0, 720, 1280};
  bool test_ = false;
};

}  // namespace engine
