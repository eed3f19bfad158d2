// Stores the app's own settings on this device, each under its key.
#pragma once

#include <string>

#include "app/Interfaces.h"
#include "engine/program/PreferenceStore.h"
#include "foundation/Context.h"

namespace app {

class PreferenceStoreService final : public foundation::Implements<IPreferenceStore> {
 public:
  explicit PreferenceStoreService(engine::PreferenceStore& store) : store_(store) {}

  bool MusicMuted() const override { return Flag("Audio.MusicMuted"); }
  void SetMusicMuted(bool muted) override { store_.Set("Audio.MusicMuted", muted ? 1 : 0); }
  bool SoundMuted() const override { return Flag("Audio.SoundMuted"); }
  void SetSoundMuted(bool muted) override { store_.Set("Audio.SoundMuted", muted ? 1 : 0); }
  std::string Language() const override { return store_.Get("Language", std::string()); }
  void SetLanguage(const std::string& code) override { store_.Set("Language", code); }
  std::string SavegameId() const override { return store_.Get("SavegameId", std::string()); }
  void SetSavegameId(const std::string& id) override { store_.Set("SavegameId", id); }

 private:
  bool Flag(const char* key) const { return store_.Get(key, 0) > 0; }

  engine::PreferenceStore& store_;
};

}  // namespace app
