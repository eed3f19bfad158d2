// Makes the notes of a tune out of chords, players and their patterns. Only the reader of sound files needs this.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/sound/SoundClip.h"

namespace engine {

// "F#4" in half-tones, of which A4 is the 69th.
std::optional<int> ReadPitch(std::string_view word);
float Frequency(int pitch);

struct SoundChord {
  int Root;                // in half-tones above C
  std::vector<int> Tones;  // above the root
};
std::optional<SoundChord> ReadChord(std::string_view word);  // "F#m7"

struct SoundPlayer {
  static constexpr int Root = -1, Fifth = -2;
  struct Step {
    bool Hold = false;
    std::vector<int> Tones;  // at the same time: their number in the chord, or Root or Fifth
  };
  using Bar = std::vector<Step>;  // of equal length

  std::size_t Instrument = 0;
  int From = 60;  // plays the tones of the chord from this pitch up
  float Volume = 1;
  std::vector<std::vector<Bar>> Patterns;  // chance chooses, but never the same one twice
};

struct SoundTune {
  struct Part {
    std::vector<SoundChord> Chords;  // one for each bar
    std::vector<const SoundPlayer*> Players;
  };
  float BarLength = 0;  // seconds
  unsigned Seed = 1;
  std::vector<Part> Parts;
};
// Fills the notes and the length.
void Arrange(const SoundTune& tune, SoundClip& clip);

}  // namespace engine
