// What the other folders ask of the tutorials.
#pragma once

#include "tutorials/Types.h"

namespace foundation {
template <class T>
class ReactiveCollection;
template <class T>
class ReactiveProperty;
}  // namespace foundation

namespace tutorials {

class ITutorialPoolPersistence {
 public:
  virtual ~ITutorialPoolPersistence() = default;
  virtual foundation::ReactiveProperty<bool>& IsCompleted(TutorialType tutorial) = 0;  // every change is stored
};

// What is being taught right now. A serial tutorial has the player to itself: the game's clock stands still meanwhile.
class ITutorialStateModel {
 public:
  virtual ~ITutorialStateModel() = default;
  virtual const foundation::ReactiveCollection<TutorialType>& ActiveTutorials() const = 0;
  virtual const foundation::ReactiveProperty<bool>& IsSerialTutorialActive() const = 0;
};

}  // namespace tutorials
