// One tone of a small synthesiser: an oscillator whose loudness, pitch and colour change over time.
#pragma once

#include <cstdint>

namespace engine {

constexpr int SoundRate = 44100;  // frames in a second, each with a left and a right sample

// Converts decibels to a factor; -80 and below is silence.
float FromDecibels(float decibels);

// The settings of a tone; assets/sounds/README.md explains them.
struct Tone {
  enum class Wave : std::uint8_t { Sine, Triangle, Saw, Square, Noise };
  Wave Shape = Wave::Sine;
  float Volume = 1;
  float Attack = 0.003f, Decay = 0.5f, Sustain = 0, Release = 0.15f;  // seconds; Sustain is a share of the loudness
  float Pitch = 1;                                                    // factor of the note's pitch
  float Detune = 0;                                                   // between left and right, in hundredths of a half-tone
  float Bend = 0, Over = 0.1f;                                        // begins this many half-tones off, for Over seconds
  float Vibrato = 0;                                                  // in hundredths of a half-tone
  float Ring = 0, RingPitch = 1, RingDecay = 0.2f;                    // a second wave that makes it sound like a bell
  float LowPass = 0, HighPass = 0;                                    // Hz; 0 is off
  float Pan = 0;                                                      // -1 left, 1 right
};

class SoundVoice {
 public:
  // The pitch is in Hz, the length in seconds until the release.
  SoundVoice(const Tone& tone, float pitch, float length, float volume);

  // Adds the tone to the frames, at most Block of them. Returns false once it has died away.
  bool Render(float* stereo, int frames);
  static constexpr int Block = 64;

 private:
  float Loudness(float seconds);

  const Tone* tone_;  // part of the clip, which the mixer keeps
  float pitch_, length_, volume_;
  float age_ = 0, level_ = 0;
  float gain_ = 0;                                 // at the end of the last block
  std::uint32_t left_ = 0, right_ = 0, ring_ = 0;  // phases; 2^32 is a whole wave
  std::uint32_t noise_;
  float low_[4] = {}, high_[2] = {};  // state of the filters
};

}  // namespace engine
