// What lies over the map.
#pragma once

namespace hud {

// As the list of cities shows them.
enum class CityState { Locked = 0, Unlocked = 1, Active = 2, ComingSoon = 3 };

enum class HudButtonType { Settings = 0, Statistics = 1, Shop = 2, CaptainCollection = 3, FireEmergency = 4, CitySelection = 5 };

// Goes over the event bus before the button does its work.
struct HudButtonPressedEvent {
  HudButtonType ButtonType;
};

}  // namespace hud
