// Interfaces of the tutorials for the other folders.
#pragma once

namespace tutorials {

class ICheatIntroductionTutorialModel {
 public:
  virtual ~ICheatIntroductionTutorialModel() = default;
  virtual void SkipTutorial() = 0;  // counts as completed
};

}  // namespace tutorials
