// Plays the game's sounds and music, and keeps the player's two switches for them.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "app/Interfaces.h"
#include "app/Types.h"
#include "engine/sound/SoundMixer.h"
#include "foundation/Context.h"
#include "foundation/Fields.h"

namespace app {

template <class SoundId>
struct ClipMapping {
  SoundId Id;
  std::string Clip;
  FIELDS(Id, Clip)
};
struct AudioConfig {
  static constexpr std::string_view File = "AudioConfig";
  std::vector<ClipMapping<SoundEffectId>> SoundEffects;
  std::vector<ClipMapping<MusicId>> Music;
  FIELDS(SoundEffects, Music)
};

class AudioService final : public foundation::Implements<IAudioService, ISoundEffectService, IMusicService, foundation::IInitializable,
                                                         IRewardedVideoAudioService> {
 public:
  AudioService(const AudioConfig& config, engine::SoundClips& clips, engine::SoundMixer& mixer, IPreferenceStore& preferences)
      : config_(config), clips_(clips), mixer_(mixer), preferences_(preferences) {}

  void Initialize() override { RestoreSettings(); }

  bool MusicEnabled() const override { return !preferences_.MusicMuted(); }
  void SetMusicEnabled(bool enabled) override;
  bool SoundEnabled() const override { return !preferences_.SoundMuted(); }
  void SetSoundEnabled(bool enabled) override;

  // Both throw std::out_of_range for an id without a clip.
  void Play(SoundEffectId id) override;
  void PlayMusic(MusicId id) override;

  void TemporaryMute() override;
  void RestoreSettings() override;

 private:
  void SetVolumes(bool music, bool sound);

  const AudioConfig& config_;
  engine::SoundClips& clips_;
  engine::SoundMixer& mixer_;
  IPreferenceStore& preferences_;
};

}  // namespace app
