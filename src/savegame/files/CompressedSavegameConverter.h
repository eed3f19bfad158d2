// The savegame file: {"Id", "Version", "MetaDataSavegame", "Data"}. "Data" is the whole savegame, compressed. The other members are copies
// that can be read without expanding it.
#pragma once

#include <optional>
#include <string>

#include "foundation/Forward.h"
#include "foundation/json/JsonText.h"

namespace savegame {

class CompressedSavegameConverter {
 public:
  explicit CompressedSavegameConverter(foundation::ILogger& logger) : logger_(logger) {}

  // Turns {"Id", "Version", "Data": {..., "MetaDataSavegame"}} into the text of the file.
  static std::string ToStorable(const foundation::Json& savegame);

  // The savegame's text. Empty if the file is an uncompressed savegame, or if it is damaged: then the next step of loading throws.
  std::optional<std::string> FromStorable(const foundation::Json& file) const;

 private:
  foundation::ILogger& logger_;
};

}  // namespace savegame
