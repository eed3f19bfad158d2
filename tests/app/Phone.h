// A phone without a screen: panels open on it, fingers tap, and time passes when a test says so.
//
//   Phone phone;
//   phone.Project.BindAtOnce<SettingsPanelController>();
//   phone.Start();
//   phone.Project.Get<IOpenPanelService>().OpenPanel<SettingsPanelView>();
//   phone.Tap("Language");
#pragma once

#include "app/Interfaces.h"
#include "app/PanelInstallers.h"
#include "app/PanelServices.h"
#include "app/Types.h"
#include "engine/Hands.h"
#include "engine/InputRouter.h"
#include "engine/Label.h"
#include "foundation/Fakes.h"
#include "foundation/Localization.h"
#include "foundation/Random.h"

namespace app {

struct FakeSounds final : foundation::Implements<ISoundEffectService> {
  void Play(SoundEffectId id) override { Played.push_back(id); }
  std::vector<SoundEffectId> Played;
};

struct FakePreferences final : foundation::Implements<IPreferenceStore> {
  bool MusicMuted() const override { return Music; }
  void SetMusicMuted(bool muted) override { Music = muted; }
  bool SoundMuted() const override { return Sound; }
  void SetSoundMuted(bool muted) override { Sound = muted; }
  std::string Language() const override { return Code; }
  void SetLanguage(const std::string& code) override { Code = code; }
  std::string SavegameId() const override { return Id; }
  void SetSavegameId(const std::string& id) override { Id = id; }
  bool Music = false, Sound = false;
  std::string Code = "en", Id;
};

class Phone {
 public:
  Phone() {
    const std::filesystem::path assets = SOURCE_DIR "/assets";
    Project.BindInstance<foundation::ILogger>(Frames.Logger);
    Project.BindInstance<foundation::IDispatcher>(Frames.Dispatcher);
    Project.BindInstance<foundation::IFrameTimeProvider>(Frames.Time);
    Project.BindInstance<foundation::IRandomProvider>(Random);
    Project.BindInstance(Sounds);
    Project.BindInstance(Preferences);
    Project.Bind<engine::InputRouter>();
    Project.Bind<engine::Tweens>();
    Project.Bind<foundation::LocalizationService>(foundation::TermsFolder{assets / "terms"});
    PanelFrameworkInstaller::Install(Project, assets);
  }
  ~Phone() {
    Project.Dispose();
    foundation::FreeEnded();
  }
  void Start() {
    Project.Start();
    Interface = &Project.Get<engine::Interface>();
  }

  void Pass(double seconds) { Frames.Pass(seconds, 1 / 60.0); }
  void Tap(const engine::Element& element) { engine::Tap(*Interface, element); }

  foundation::FakeFrames Frames;
  foundation::RandomProvider Random{1};
  FakeSounds Sounds;
  FakePreferences Preferences;
  foundation::Context Project;
  engine::Interface* Interface = nullptr;
};

}  // namespace app
