// The whole game without a window. Hours pass in a moment, and a test sees and taps what a player would.
//
//   Game game;
//   game.Tap(game.Find("open_settings"));
//   game.Tap("Language");
//   EXPECT_THAT(game.Texts(), Contains("Español"));
#pragma once

#include <gmock/gmock.h>
#include <unistd.h>

#include <filesystem>

#include "app/Installers.h"
#include "app/Interfaces.h"
#include "engine/DataFolder.h"
#include "engine/FrameLoop.h"
#include "engine/Hands.h"
#include "engine/Options.h"
#include "engine/Program.h"

namespace play {

class Game {
 public:
  // In a folder of its own; another game on the same folder goes on with its savegame.
  explicit Game(const std::filesystem::path& folder = FreshFolder()) : data_(folder) {
    options_.Headless = true;
    options_.Run = foundation::Ticks{0};
    options_.Language = "en";
    options_.Seed = 1;
    project_.BindInstance(options_);
    project_.BindInstance(data_);
    engine::InstallEngine(project_, options_, data_);
    app::ProjectInstaller::Install(project_);
    project_.Start();
    Pass(2);
  }
  ~Game() { End(); }
  Game(const Game&) = delete;
  Game& operator=(const Game&) = delete;

  static std::filesystem::path FreshFolder() {
    static int count = 0;
    const auto folder = std::filesystem::temp_directory_path() / ("play-" + std::to_string(::getpid()) + "-" + std::to_string(++count));
    std::filesystem::remove_all(folder);
    return folder;
  }

  // Game time, in frames.
  void Pass(double seconds) {
    foundation::ManualClock& clock = Get<foundation::ManualClock>();
    for (const foundation::Ticks end = clock.Elapsed() + foundation::FromSeconds(seconds); clock.Elapsed() < end;) {
      clock.Advance(std::chrono::milliseconds(16));
      Get<engine::FrameLoop>().Frame();
    }
  }
  template <class T>
  T& Get() {
    return project_.Get<T>();
  }

  std::vector<std::string> Texts() { return engine::ReadTexts(Get<engine::Interface>()); }
  // By its name in the template, the one in front if there are several.
  engine::Element& Find(std::string_view name) {
    const auto canvases = Get<engine::Interface>().Canvases();
    for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas)
      if (engine::Element* found = (*canvas)->Find(name)) return *found;
    throw std::runtime_error("There is no " + std::string(name));
  }
  void Tap(const engine::Element& element) {
    engine::Tap(Get<engine::Interface>(), element);
    Pass(0.5);
  }
  void Tap(std::string_view text) {
    engine::Tap(Get<engine::Interface>(), text);
    Pass(0.5);
  }
  void PressBackKey() {
    Get<engine::InputRouter>().Press(engine::Key::Back);
    Pass(0.5);
    Get<engine::InputRouter>().Release(engine::Key::Back);
  }
  // As closing the window does.
  void End() {
    if (std::exchange(ended_, true)) return;
    Get<foundation::LoopDispatcher>().Quit();
    project_.Dispose();
    foundation::FreeEnded();
  }

 private:
  engine::Options options_;
  engine::DataFolder data_;
  foundation::Context project_;
  bool ended_ = false;
};

}  // namespace play
