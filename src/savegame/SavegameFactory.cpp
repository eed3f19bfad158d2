#include "savegame/SavegameFactory.h"

#include "savegame/RecordJson.h"

namespace savegame {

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

Savegame CreateSavegame(const Json& json, const SavegameOrigin& origin) {
  const auto data = json.find("Data");
  if (data == json.end() || !data->is_object()) throw RecordError("Data: expected an object");
  Savegame savegame = CreateNewSavegame(origin);
  FromJson(json, savegame);
  return savegame;
}

Json ToJson(const Savegame& savegame) { return ToJson<Savegame>(savegame); }

}  // namespace savegame
