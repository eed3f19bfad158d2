#include "savegame/cloud/SavegameMetaData.h"

#include "foundation/json/RecordJson.h"
#include "savegame/Types.h"

namespace savegame {

SavegameMetaDataDto CreateMetaData(const Savegame& savegame, const std::string& deviceId) {
  const MetaDataSavegame& stamps = savegame.Data.MetaDataSavegame;
  return {savegame.Id, savegame.Version, stamps.CreatedAtUtc, stamps.UpdatedAtUtc, stamps.PlayTimeTicks, deviceId};
}

std::optional<SavegameMetaDataDto> ReadMetaData(const CloudSaveMetaDataDto& copy) {
  try {
    SavegameMetaDataDto metaData;
    foundation::FromJson(foundation::ParseJson(copy.MetaData), metaData);
    return metaData;
  } catch (const std::exception&) {
    return std::nullopt;
  }
}

std::string ToText(const SavegameMetaDataDto& metaData) { return foundation::ToText(foundation::ToJson(metaData)); }

SavegameMetaDataModel CreateModel(const CloudSaveHeadDto& head) {
  if (!head.SavegameExists) return {{}, true, false, 0};
  const auto metaData = ReadMetaData(head.MetaDataDto);
  return {metaData.value_or(SavegameMetaDataDto()), metaData.has_value(), true, head.MetaDataDto.SavegameVersion};
}

}  // namespace savegame
