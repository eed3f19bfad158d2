// Plays clips on top of each other.
//
//   mixer.PlayMusic(clips.Get("city"));
//   mixer.SetVolume(SoundMixer::Group::Music, -80);
//
// The main thread says what; the thread of the audio device takes the sound. Without a device all of this is silent.
#pragma once

#include <array>
#include <memory>
#include <mutex>
#include <random>
#include <vector>

#include "engine/sound/SoundClip.h"
#include "engine/sound/SoundRoom.h"
#include "foundation/ContextParts.h"

namespace engine {

class IAudioPlayer {
 public:
  virtual ~IAudioPlayer() = default;
  // In place of the music that plays, even if it is the same.
  virtual void PlayMusic(std::shared_ptr<const SoundClip> clip) = 0;
  // On top of everything else.
  virtual void PlaySfx(std::shared_ptr<const SoundClip> clip) = 0;
  virtual void PlaySting(std::shared_ptr<const SoundClip> clip) = 0;
};

class SoundMixer final : public foundation::Implements<IAudioPlayer> {
 public:
  enum class Group { Music, Sound };

  // In decibels: 0 as written in the clips, -80 silent. Silent music waits where it is.
  void SetVolume(Group group, float decibels);
  void PlayMusic(std::shared_ptr<const SoundClip> clip) override;
  void PlaySfx(std::shared_ptr<const SoundClip> clip) override;
  void PlaySting(std::shared_ptr<const SoundClip> clip) override { PlaySfx(std::move(clip)); }

  // Fills the frames, left and right in turn, from -1 to 1.
  void Render(float* stereo, int frames);

 private:
  struct Playing {
    std::shared_ptr<const SoundClip> clip;
    Group group;
    float gain = 0;
    bool leaving = false;  // replaced by other music
    float pitch = 1, volume = 1;
    double time = 0;
    std::size_t next = 0;  // note
    std::vector<SoundVoice> voices{};
  };
  using Frames = std::array<float, 2 * SoundVoice::Block>;

  void RenderBlock(float* stereo, int frames);
  float Aim(const Playing& playing) const;
  static void Advance(Playing& playing, Frames& own, int frames);

  std::mutex mutex_;  // guards all below
  std::array<float, 2> volumes_{1, 1};
  std::vector<Playing> playing_;
  std::minstd_rand chance_;
  SoundRoom room_;
  int quietFrames_ = SoundRate * 60;  // since something was sent into the room
};

}  // namespace engine
