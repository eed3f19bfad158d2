// The savegame file around the savegame: {"Id", "Version", "MetaDataSavegame", "Data"}. "Data" is the whole savegame, compressed;
// the rest is a copy that can be read without expanding it.
#pragma once

#include <string>

#include "savegame/JsonText.h"

namespace foundation {
class ILogger;
}

namespace savegame {

class CompressedSavegameConverter {
 public:
  explicit CompressedSavegameConverter(foundation::ILogger& logger) : logger_(logger) {}

  // From {"Id", "Version", "Data": {..., "MetaDataSavegame"}} to the text for the file.
  std::string ToStorable(const Json& savegame) const;

  // The savegame's own text. A file that holds the savegame uncompressed passes unchanged, and so does a damaged one, which
  // the next step of loading then refuses.
  std::string FromStorable(const std::string& file) const;

 private:
  foundation::ILogger& logger_;
};

}  // namespace savegame
