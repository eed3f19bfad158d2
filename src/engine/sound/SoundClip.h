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
  std::vector<std::vector<Tone>> Instruments;  // the tones of each sound together
  std::vector<Note> Notes;                     // in order of time
  float Length = 0;                            // after which it begins anew; 0 plays it once
  float Room = 0;                              // how much of it the walls send back
};

// A line that can't be read is logged with file, line and word, and left out.
SoundClip ReadSoundClip(std::string_view file, std::string_view text, foundation::ILogger& logger);

class SoundClips {
 public:
  SoundClips(std::filesystem::path folder, foundation::ILogger& logger) : folder_(std::move(folder)), logger_(logger) {}
  // Read when first asked for. One that doesn't exist is logged and silent.
  std::shared_ptr<const SoundClip> Get(const std::string& name);

 private:
  const std::filesystem::path folder_;
  foundation::ILogger& logger_;
  std::map<std::string, std::shared_ptr<const SoundClip>> clips_;
};

}  // namespace engine
