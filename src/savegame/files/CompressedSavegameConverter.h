// The savegame file around the savegame: {"Id", "Version", "MetaDataSavegame", "Data"}. "Data" is the whole savegame, compressed;
// the rest is a copy that can be read without expanding it.
#pragma once

#include <optional>
#include <string>

#include "foundation/Forward.h"
#include "foundation/json/JsonText.h"

namespace savegame {

class CompressedSavegameConverter {
 public:
  explicit CompressedSavegameConverter(foundation::ILogger& logger) : logger_(logger) {}

  // From {"Id", "Version", "Data": {..., "MetaDataSavegame"}} to the text for the file.
  static std::string ToStorable(const foundation::Json& savegame);

  // The savegame's own text. Nothing when the file itself is the savegame, not compressed, or when it is damaged, which the
  // next step of loading then refuses.
  std::optional<std::string> FromStorable(const foundation::Json& file) const;

 private:
  foundation::ILogger& logger_;
};

}  // namespace savegame
