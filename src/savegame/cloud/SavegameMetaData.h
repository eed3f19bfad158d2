// Identifies a savegame without opening it. Stored with the cloud copy.
#pragma once

#include <optional>
#include <string>

#include "foundation/Fields.h"
#include "foundation/SerializableTime.h"
#include "savegame/cloud/PellorySavegameService.h"

namespace savegame {

struct SavegameMetaDataDto {
  static constexpr bool IgnoresOthers = true;
  std::string Id;
  int Version = 0;
  foundation::SerializableDateTime CreatedAt;
  foundation::SerializableDateTime UpdatedAt;
  std::int64_t PlayTimeTicks = 0;  // the savegame's age
  std::string CreatedByDeviceId;
  FIELDS(Id, Version, CreatedAt, UpdatedAt, PlayTimeTicks, CreatedByDeviceId)
};

SavegameMetaDataDto CreateMetaData(const Savegame& savegame, const std::string& deviceId);
// Empty if it can't be read.
std::optional<SavegameMetaDataDto> ReadMetaData(const CloudSaveMetaDataDto& copy);
std::string ToText(const SavegameMetaDataDto& metaData);

// The game on this device or its cloud copy.
struct SavegameMetaDataModel {
  SavegameMetaDataDto Dto;
  bool IsValid = false;  // false if the metadata can't be read
  bool Exists = false;
  int CloudSaveVersion = 0;

  double PlayTimeSeconds() const { return foundation::ToSeconds(foundation::Ticks(Dto.PlayTimeTicks)); }
};
SavegameMetaDataModel CreateModel(const CloudSaveHeadDto& head);

}  // namespace savegame
