// The parts of the game that a savegame needs, on the given folder.
#pragma once

#include <unistd.h>

#include <string>

#include "app/BuildInfoProvider.h"
#include "app/PreferenceStoreService.h"
#include "app/Types.h"
#include "engine/base/DataFolder.h"
#include "engine/program/PreferenceStore.h"
#include "foundation/Fakes.h"
#include "foundation/FrameScheduler.h"
#include "savegame/SavegameInstaller.h"
#include "savegame/Types.h"

namespace savegame {

struct FakeScenes final : foundation::Implements<app::ISceneManagementService> {
  void InitializeGame() override {}
  void ReloadSavegame() override { ++Reloads; }
  void ReloadGameScene() override {}
  void LoadGameLevelScene(int) override {}
  void UnloadLoadingScreen() override {}
  void TriggerSavegameLoaded() override { ++Loads; }
  int Loads = 0, Reloads = 0;
};

// An empty folder for one test.
struct TestFolder {
  explicit TestFolder(const std::filesystem::path& place = std::filesystem::temp_directory_path())
      : Path(place / ("savegame-" + std::to_string(::getpid()))) {
    std::filesystem::create_directories(Path);
  }
  ~TestFolder() { std::filesystem::remove_all(Path); }
  const std::filesystem::path Path;
};

class TestGame {
  engine::DataFolder folder_;
  app::CurrentVersion version_{"game.firehouse", "1.2.3", 45, app::BackendConfiguration::Development};

 public:
  explicit TestGame(const std::filesystem::path& folder) : folder_(folder) {
    Project.BindInstance(Frames.Logger);
    Project.BindInstance(Frames.Dispatcher);
    Project.BindInstance(Frames.Clock);
    Project.BindInstance(Frames.Time);
    Project.Bind<foundation::UnscaledScheduler>();
    Project.BindInstance(folder_);
    Project.Bind<engine::PreferenceStore>(folder / "preferences.json");
    Project.Bind<app::PreferenceStoreService>();
    Project.BindInstance(version_);
    Project.Bind<app::BuildInfoProvider>();
    Project.BindInstance(Scenes);
    SavegameServicesInstaller::Install(Project);
  }
  ~TestGame() {
    Project.Dispose();
    foundation::FreeEnded();
  }

  // Null if no savegame could be loaded.
  Savegame* Load() {
    if (Session) Session->Dispose();
    Session = &Project.CreateChild([](foundation::Context& context) {
      SavegameInstaller::Install(context);
      if (context.TryGet<Savegame>()) MetaInstaller::Install(context);
    });
    return Session->TryGet<Savegame>();
  }
  void Quit() { Frames.Dispatcher.Quit(); }

  foundation::FakeFrames Frames;
  FakeScenes Scenes;
  foundation::Context Project;
  foundation::Context* Session = nullptr;
};

}  // namespace savegame
