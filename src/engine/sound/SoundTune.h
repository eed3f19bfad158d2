// Makes the notes of a tune from chords, players and their patterns. Used only to read sound files.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/sound/SoundClip.h"

namespace engine {

// The pitch of a note such as "F#4" in half-tones; A4 is 69.
std::optional<int> ReadPitch(std::string_view word);
float Frequency(int pitch);

struct SoundChord {
  int Root;                // in half-tones above C
  std::vector<int> Tones;  // in half-tones above the root
};
std::optional<SoundChord> ReadChord(std::string_view word);  // "F#m7"

struct SoundPlayer {
  static constexpr int Root = -1, Fifth = -2;
  struct Step {
    bool Hold = false;
    std::vector<int> Tones;  // played together: numbers in the chord, or Root or Fifth
  };
  using Bar = std::vector<Step>;  // steps of equal length

  std::size_t Instrument = 0;
  int From = 60;  // plays the tones of the chord from this pitch up
  float Volume = 1;
  std::vector<std::vector<Bar>> Patterns;  // chosen at random, but never the same one twice in a row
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
// Fills the clip's notes and length.
void Arrange(const SoundTune& tune, SoundClip& clip);

}  // namespace engine
