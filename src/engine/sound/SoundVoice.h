// One tone of a small synthesiser: an oscillator whose loudness, pitch and colour change over time.
#pragma once

#include <cstdint>

namespace engine {

constexpr int SoundRate = 44100;  // frames in a second, each with a left and a right sample

// Loudness in decibels as a factor; -80 and below is silence.
float FromDecibels(float decibels);

// The settings of a tone; assets/sounds/README.md explains them.
struct Tone {
  enum class Wave : std::uint8_t { Sine, Triangle, Saw, Square, Noise };
  Wave Shape = Wave::Sine;
  float Volume = 1;
  float Attack = 0.003f, Decay = 0.5f, Sustain = 0, Release = 0.15f;  // seconds, but Sustain a share of the loudness
  float Pitch = 1;                                                    // times that of the note
  float Detune = 0;                                                   // left and right apart, in hundredths of a half-tone
  float Bend = 0, Over = 0.1f;                                        // half-tones from which it comes, and how long that takes
  float Vibrato = 0;                                                  // in hundredths of a half-tone
  float Ring = 0, RingPitch = 1, RingDecay = 0.2f;                    // a second wave that makes it sound like a bell
  float LowPass = 0, HighPass = 0;                                    // Hz; 0 lets everything through
  float Pan = 0;                                                      // -1 left, 1 right
};

class SoundVoice {
 public:
  // The pitch in Hz, the length in seconds until it is let go.
  SoundVoice(const Tone& tone, float pitch, float length, float volume);

  // Adds to the frames, at most Block of them. False when it has died away.
  bool Render(float* stereo, int frames);
  static constexpr int Block = 64;

 private:
  float Loudness(float seconds);

  const Tone* tone_;  // kept by whoever plays it
  float pitch_, length_, volume_;
  float age_ = 0, level_ = 0;
  float gain_ = 0;                                 // at the end of the last block
  std::uint32_t left_ = 0, right_ = 0, ring_ = 0;  // places in the wave; 2^32 is a whole one
  std::uint32_t noise_;
  float low_[4] = {}, high_[2] = {};  // what the filters remember
};

}  // namespace engine
