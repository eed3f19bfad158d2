#include "savegame/CompressedSavegameConverter.h"

#include "foundation/Logger.h"
#include "savegame/GzipCompression.h"

namespace savegame {
namespace {

constexpr const char* NotCompressed = "Failed to deserialize SavegameDto, returning as-is. Is it not compressed?";

}  // namespace

std::string CompressedSavegameConverter::ToStorable(const Json& savegame) {
  Json file = Json::object();
  AppendMember(file, "Id", savegame.at("Id"));
  AppendMember(file, "Version", savegame.at("Version"));
  AppendMember(file, "MetaDataSavegame", savegame.at("Data").at("MetaDataSavegame"));
  AppendMember(file, "Data", Compress(ToText(savegame)));
  return ToText(file);
}

std::optional<std::string> CompressedSavegameConverter::FromStorable(const Json& file) const {
  try {
    const auto data = file.find("Data");
    if (data != file.end() && !data->is_null()) {
      const auto& payload = data->get_ref<const std::string&>();
      if (payload.find_first_not_of(" \t\r\n") != payload.npos) return Decompress(payload);
    }
    logger_.Warning("{}", NotCompressed);
  } catch (const std::exception& error) {
    logger_.Warning("{} Message:\n{}", NotCompressed, error.what());
  }
  return std::nullopt;
}

}  // namespace savegame
