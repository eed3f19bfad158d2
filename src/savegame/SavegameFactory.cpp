#include "savegame/SavegameFactory.h"

#include <fmt/format.h>

#include <random>

#include "foundation/json/RecordJson.h"

namespace savegame {
namespace {

// A GUID. Not from the game's own chance: two players with the same --seed still have two savegames.
std::string NewId() {
  std::random_device random;
  const unsigned version = (random() & 0x0FFF) | 0x4000, variant = (random() & 0x3FFF) | 0x8000;  // a random one, by the standard
  return fmt::format("{:08x}-{:04x}-{:04x}-{:04x}-{:04x}{:08x}", random(), random() & 0xFFFF, version, variant, random() & 0xFFFF,
                     random());
}

}  // namespace

Savegame CreateNewSavegame(const SavegameOrigin& origin) {
  Savegame savegame;
  savegame.Id = origin.Id;

  SavegameData& data = savegame.Data;
  data.MetaDataSavegame.CreatedAtUtc = origin.Now;
  data.MetaDataSavegame.ClientVersionCreatedAt = data.MetaDataSavegame.ClientVersion = origin.ClientVersion;
  data.MetaDataSavegame.ClientBuildCreatedAt = data.MetaDataSavegame.ClientBuild = origin.ClientBuild;
  for (int id = 0; id < tutorials::TutorialCount; ++id) {
    data.TutorialPoolSavegame.Tutorials.push_back({static_cast<tutorials::TutorialType>(id), false});
  }
  data.ApplicationTimeSavegame.LastSavedTimeStamp = origin.Now;
  data.GameTimeSavegame.FirstLiveOpsSesssionDate = origin.Now;
  data.CityCollectionSavegame.Cities[city::CityId::IdleCity].IdleSavegame.LastIdleCollectedTimeStamp = origin.Now;
  return savegame;
}

Savegame CreateSavegame(const foundation::Json& json, const SavegameOrigin& origin) {
  const auto data = json.find("Data");
  if (data == json.end() || !data->is_object()) throw foundation::RecordError("Data: expected an object");
  Savegame savegame = CreateNewSavegame(origin);
  foundation::FromJson(json, savegame);
  return savegame;
}

foundation::Json ToJson(const Savegame& savegame) { return foundation::ToJson<Savegame>(savegame); }

SavegameOrigin SavegameFactory::Origin() const {
  return {NewId(), clock_.UtcNow(), build_.Version(), std::to_string(build_.BuildNumber())};
}

std::shared_ptr<Savegame> SavegameFactory::CreateNew() {
  onLocalSavegameCreated_.Publish();
  return std::make_shared<Savegame>(CreateNewSavegame(Origin()));
}

std::shared_ptr<Savegame> SavegameFactory::Create(const foundation::Json& json) const {
  return std::make_shared<Savegame>(CreateSavegame(json, Origin()));
}

}  // namespace savegame
