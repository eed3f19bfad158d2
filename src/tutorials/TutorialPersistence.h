// Which tutorials the player has done, as the savegame remembers them.
#pragma once

#include <map>

#include "foundation/ContextParts.h"
#include "foundation/ReactiveProperty.h"
#include "tutorials/Interfaces.h"

namespace tutorials {

class TutorialPoolPersistence final : public foundation::Implements<ITutorialPoolPersistence> {
 public:
  TutorialPoolPersistence(TutorialPoolSavegame& savegame, foundation::IDisposer& disposer) {
    for (TutorialSavegame& stored : savegame.Tutorials)
      if (const auto store = [&stored](bool completed) { stored.IsCompleted = completed; };
          !isCompleted_.try_emplace(stored.TutorialId, stored.IsCompleted, store, disposer).second)
        throw std::invalid_argument("The savegame has a tutorial twice");
  }
  // Throws std::out_of_range for one that the savegame lacks.
  foundation::ReactiveProperty<bool>& IsCompleted(TutorialType tutorial) override { return isCompleted_.at(tutorial); }

 private:
  std::map<TutorialType, foundation::ReactiveProperty<bool>> isCompleted_;
};

}  // namespace tutorials
