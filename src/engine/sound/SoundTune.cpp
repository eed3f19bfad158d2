#include "engine/sound/SoundTune.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <random>

#include "engine/base/DataFileWords.h"

namespace engine {
namespace {

// Removes the name of a note from the word: C, D, E, F, G, A or B, perhaps with # or b.
std::optional<int> ReadNoteName(std::string_view& word) {
  constexpr std::string_view names = "C D EF G A B";
  if (word.empty() || word[0] == ' ' || names.find(word[0]) == std::string_view::npos) return std::nullopt;
  int tone = static_cast<int>(names.find(word[0]));
  word.remove_prefix(1);
  if (word.starts_with('#') || word.starts_with('b')) {
    tone += word[0] == '#' ? 1 : -1;
    word.remove_prefix(1);
  }
  return tone;
}

// The pitch of a tone by its number in the chord, counted upwards from the player's lowest pitch.
int PitchOf(int number, const SoundChord& chord, int from) {
  const auto up = [from](int tone) { return from + ((tone - from) % 12 + 12) % 12; };
  if (number == SoundPlayer::Root) return up(chord.Root);
  if (number == SoundPlayer::Fifth) return up(chord.Root + 7);
  std::vector<int> pitches;
  for (const int tone : chord.Tones) pitches.push_back(up(chord.Root + tone));
  std::sort(pitches.begin(), pitches.end());
  const int count = static_cast<int>(pitches.size());
  return pitches[static_cast<std::size_t>((number - 1) % count)] + (number - 1) / count * 12;
}

class Arranger {
 public:
  Arranger(const SoundTune& tune, SoundClip& clip) : tune_(tune), clip_(clip), chance_(tune.Seed) {}

  void Arrange() {
    float start = 0;
    for (const SoundTune::Part& part : tune_.Parts) {
      for (const SoundPlayer* player : part.Players)
        if (!player->Patterns.empty()) Play(*player, part.Chords, start);
      start += static_cast<float>(part.Chords.size()) * tune_.BarLength;
    }
    clip_.Length = start;
    for (SoundClip::Note& note : clip_.Notes) note.At = std::max(note.At, 0.f);
    std::stable_sort(clip_.Notes.begin(), clip_.Notes.end(), [](const auto& a, const auto& b) { return a.At < b.At; });
  }

 private:
  void Play(const SoundPlayer& player, const std::vector<SoundChord>& chords, float start) {
    std::size_t pattern = player.Patterns.size(), sounding = 0;
    for (std::size_t bar = 0; bar < chords.size();) {
      pattern = Choose(player.Patterns.size(), pattern);
      for (const SoundPlayer::Bar& steps : player.Patterns[pattern]) {
        if (bar == chords.size()) break;
        sounding = PlayBar(player, steps, chords[bar], start + static_cast<float>(bar) * tune_.BarLength, sounding);
        ++bar;
      }
    }
  }

  // Returns how many notes at the end of the list are still held.
  std::size_t PlayBar(const SoundPlayer& player, const SoundPlayer::Bar& steps, const SoundChord& chord, float start,
                      std::size_t sounding) {
    const float step = tune_.BarLength / static_cast<float>(steps.size());
    for (std::size_t i = 0; i < steps.size(); ++i) {
      if (steps[i].Hold) {
        for (std::size_t held = 0; held < sounding; ++held) clip_.Notes[clip_.Notes.size() - 1 - held].Length += step;
        continue;
      }
      sounding = steps[i].Tones.size();
      for (const int tone : steps[i].Tones)
        clip_.Notes.push_back({start + static_cast<float>(i) * step + Human(0.008f), step, Frequency(PitchOf(tone, chord, player.From)),
                               player.Volume * FromDecibels(Human(1.5f)), player.Instrument});
    }
    return sounding;
  }

  std::size_t Choose(std::size_t count, std::size_t last) {
    if (count < 2) return 0;
    const bool first = last == count;
    const std::size_t choice = chance_() % (first ? count : count - 1);
    return !first && choice >= last ? choice + 1 : choice;
  }
  // A random deviation of up to `most`, because people don't play like machines.
  float Human(float most) { return most * (static_cast<float>(chance_() % 2001) / 1000 - 1); }

  const SoundTune& tune_;
  SoundClip& clip_;
  std::mt19937 chance_;
};

}  // namespace

std::optional<int> ReadPitch(std::string_view word) {
  const auto tone = ReadNoteName(word);
  const auto octave = ReadNumber(word);
  if (!tone || !octave || *octave < 0 || *octave > 9) return std::nullopt;
  return *tone + 12 * (static_cast<int>(*octave) + 1);
}

float Frequency(int pitch) { return 440 * std::exp2(static_cast<float>(pitch - 69) / 12); }

std::optional<SoundChord> ReadChord(std::string_view word) {
  // No chord has two tones a half-tone apart, which would clash. So with a major seventh, only the bass plays the root.
  static const std::map<std::string_view, std::vector<int>> kinds = {
      {"", {0, 4, 7}},      {"m", {0, 3, 7}},       {"6", {0, 4, 7, 9}},     {"m6", {0, 3, 7, 9}},       {"69", {0, 2, 4, 7, 9}},
      {"7", {0, 4, 7, 10}}, {"m7", {0, 3, 7, 10}},  {"maj7", {4, 7, 11}},    {"maj9", {2, 4, 7, 11}},    {"9", {0, 2, 4, 7, 10}},
      {"sus", {0, 5, 7}},   {"add9", {0, 2, 4, 7}}, {"7sus", {0, 5, 7, 10}}, {"9sus", {0, 2, 5, 7, 10}},
  };
  const auto root = ReadNoteName(word);
  const auto kind = kinds.find(word);
  if (!root || kind == kinds.end()) return std::nullopt;
  return SoundChord{*root, kind->second};
}

void Arrange(const SoundTune& tune, SoundClip& clip) { Arranger(tune, clip).Arrange(); }

}  // namespace engine
