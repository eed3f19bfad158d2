#include "app/AudioService.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "foundation/EnumNames.h"

namespace app {
namespace {

constexpr float Full = 0, Silent = -80;  // decibels

template <class Id>
const std::string& FindClip(const std::vector<ClipMapping<Id>>& mappings, Id id, const char* kind) {
  const auto found = std::ranges::find(mappings, id, &ClipMapping<Id>::Id);
  if (found == mappings.end()) throw std::out_of_range(fmt::format("No {} clip with Id: {}", kind, foundation::EnumName(id)));
  return found->Clip;
}

}  // namespace

void AudioService::SetMusicEnabled(bool enabled) {
  preferences_.SetMusicMuted(!enabled);
  RestoreSettings();
}

void AudioService::SetSoundEnabled(bool enabled) {
  preferences_.SetSoundMuted(!enabled);
  RestoreSettings();
}

void AudioService::Play(SoundEffectId id) {
  if (id != SoundEffectId::None) mixer_.PlaySfx(clips_.Get(FindClip(config_.SoundEffects, id, "sound effect audio")));
}

void AudioService::PlayMusic(MusicId id) { mixer_.PlayMusic(clips_.Get(FindClip(config_.Music, id, "music"))); }

void AudioService::TemporaryMute() { SetVolumes(false, false); }

void AudioService::RestoreSettings() { SetVolumes(MusicEnabled(), SoundEnabled()); }

void AudioService::SetVolumes(bool music, bool sound) {
  mixer_.SetVolume(engine::SoundMixer::Group::Music, music ? Full : Silent);
  mixer_.SetVolume(engine::SoundMixer::Group::Sound, sound ? Full : Silent);
}

}  // namespace app
