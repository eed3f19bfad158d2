// What the other folders ask of the tutorials.
#pragma once

namespace tutorials {

class ICheatIntroductionTutorialModel {
 public:
  virtual ~ICheatIntroductionTutorialModel() = default;
  virtual void SkipTutorial() = 0;  // counts as completed
};

}  // namespace tutorials
