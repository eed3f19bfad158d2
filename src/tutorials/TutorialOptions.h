// For developers who know the game.
#pragma once

#include "debug/Interfaces.h"
#include "foundation/Context.h"
#include "tutorials/Interfaces.h"

namespace tutorials {

class TutorialOptions final : public foundation::Implements<debug::IOptions> {
 public:
  explicit TutorialOptions(ICheatIntroductionTutorialModel& introduction) : introduction_(introduction) {}

  std::vector<debug::Option> Options() override {
    return {{"Tutorial", "Skip the introduction", debug::Action{[this] { introduction_.SkipTutorial(); }}}};
  }

 private:
  ICheatIntroductionTutorialModel& introduction_;
};

}  // namespace tutorials
