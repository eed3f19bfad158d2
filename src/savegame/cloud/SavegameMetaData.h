// What tells two savegames apart without opening them. It is stored beside the copy in the cloud.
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
  std::int64_t PlayTimeTicks = 0;  // how old the game is
  std::string CreatedByDeviceId;
  FIELDS(Id, Version, CreatedAt, UpdatedAt, PlayTimeTicks, CreatedByDeviceId)
};

SavegameMetaDataDto CreateMetaData(const Savegame& savegame, const std::string& deviceId);
// Nothing when nobody can read it.
std::optional<SavegameMetaDataDto> ReadMetaData(const CloudSaveMetaDataDto& copy);
std::string ToText(const SavegameMetaDataDto& metaData);

// One of the two sides that the player chooses from.
struct SavegameMetaDataModel {
  SavegameMetaDataDto Dto;
  bool IsValid = false;  // the record could be read
  bool Exists = false;
  int CloudSaveVersion = 0;

  double PlayTimeSeconds() const { return foundation::ToSeconds(foundation::Ticks(Dto.PlayTimeTicks)); }
};
SavegameMetaDataModel CreateModel(const CloudSaveHeadDto& head);

}  // namespace savegame
