// What the other folders ask of the fire emergencies.
#pragma once

namespace foundation {
template <class T>
class ReactiveProperty;
}

namespace emergencies {

class IFireEmergencyFeatureModel {
 public:
  virtual ~IFireEmergencyFeatureModel() = default;
  virtual const foundation::ReactiveProperty<bool>& IsInBattleContext() const = 0;  // from its start until the player leaves it
};

}  // namespace emergencies
