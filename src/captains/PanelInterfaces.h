// What of the captains is on the screen, for whoever points at it.
#pragma once

namespace engine {
class Element;
}

namespace captains {

// Those who could take charge of the room whose panel is open. #assign sends one there.
class ICaptainAssignmentOptionViewPool {
 public:
  virtual ~ICaptainAssignmentOptionViewPool() = default;
  virtual engine::Element* GetView(int captainId) const = 0;  // null while he isn't listed
};

}  // namespace captains
