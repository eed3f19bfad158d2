// Types of the HUD.
#pragma once

namespace hud {

// The state of a city in the list of cities.
enum class CityState { Locked = 0, Unlocked = 1, Active = 2, ComingSoon = 3 };

enum class HudButtonType { Settings = 0, Statistics = 1, Shop = 2, CaptainCollection = 3, FireEmergency = 4, CitySelection = 5 };

// Published on the event bus before the button acts.
struct HudButtonPressedEvent {
  HudButtonType ButtonType;
};

}  // namespace hud
