#pragma once

#include "app/Interfaces.h"
#include "debug/Interfaces.h"
#include "foundation/ContextParts.h"
#include "foundation/ReactiveProperty.h"
#include "tutorials/Interfaces.h"

namespace tutorials {

// Lets a developer say which lessons the player has had. What they open needs the level anew.
class LessonOptions final : public foundation::Implements<debug::IOptions> {
 public:
  LessonOptions(ITutorialPoolPersistence& tutorials, app::ISceneManagementService& scenes) : tutorials_(tutorials), scenes_(scenes) {}

  std::vector<debug::Option> Options() override {
    std::vector<debug::Option> options;
    for (const TutorialType tutorial : foundation::EnumValues<TutorialType>()) {
      const auto set = [this, tutorial](bool isCompleted) {
        tutorials_.IsCompleted(tutorial).Set(isCompleted);
        scenes_.ReloadGameScene();
      };
      options.push_back({"Tutorial", std::string(foundation::EnumName(tutorial)),
                         debug::Toggle{[this, tutorial] { return tutorials_.IsCompleted(tutorial).Value(); }, set}});
    }
    return options;
  }

 private:
  ITutorialPoolPersistence& tutorials_;
  app::ISceneManagementService& scenes_;
};

}  // namespace tutorials
