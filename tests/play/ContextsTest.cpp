#include "engine/Models.h"
#include "play/Game.h"

namespace play {

// Whatever a constructor or a factory would miss one day is found here, without the day.
TEST(Contexts, ProvideEverythingThatTheirClassesAskFor) {
  Game game;
  foundation::Disposer scene;
  std::vector<std::string> faults = game.Project().Check();
  const auto check = [&](auto install, auto next) {
    return [&faults, install, next](foundation::Context& context) {
      install(context);
      for (const std::string& fault : context.Check()) faults.push_back(fault);
      next(context);
    };
  };
  const auto nothing = [](foundation::Context&) {};
  const auto level = [&](foundation::Context& context) {
    context.BindInstance(context.Get<engine::Models>().Make("IdleCity", scene));
    app::LevelSceneInstaller::Install(context);
  };
  game.Project().CreateChild(check(&app::LoadingScreenInstaller::Install, nothing));
  game.Project().CreateChild(check(&app::SavegameSceneInstaller::Install, [&](foundation::Context& savegame) {
    savegame.CreateChild(
        check(&app::GameSceneInstaller::Install, [&](foundation::Context& context) { context.CreateChild(check(level, nothing)); }));
  }));
  EXPECT_THAT(faults, testing::IsEmpty());
}

}  // namespace play
