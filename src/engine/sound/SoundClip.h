// A sound or a tune: notes for the synthesiser, written in assets/sounds. The README there explains the files.
//
//   SoundClips clips(assets / "sounds", logger);
//   player.PlayMusic(clips.Get("city"));
#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/sound/SoundVoice.h"
#include "foundation/Logger.h"

namespace engine {

struct SoundClip {
  struct Note {
    float At, Length;  // seconds
    float Pitch;       // Hz
    float Volume;
    std::size_t Instrument;
  };
  std::vector<std::vector<Tone>> Instruments;  // the tones of each instrument
  std::vector<Note> Notes;                     // in order of time
  float Length = 0;                            // seconds until it repeats; 0 plays it once
};

// A line that can't be read is logged with file, line and word, and left out.
SoundClip ReadSoundClip(std::string_view file, std::string_view text, foundation::ILogger& logger);

class SoundClips {
 public:
  SoundClips(std::filesystem::path folder, foundation::ILogger& logger) : folder_(std::move(folder)), logger_(logger) {}
  // Reads the clip when it is first needed. An unknown name is logged, and its clip is silent.
  std::shared_ptr<const SoundClip> Get(const std::string& name);

 private:
  const std::filesystem::path folder_;
  foundation::ILogger& logger_;
  std::map<std::string, std::shared_ptr<const SoundClip>> clips_;
};

}  // namespace engine
