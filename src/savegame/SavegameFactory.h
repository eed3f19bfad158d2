// Makes savegames: that of a new player, and that of a stored one.
#pragma once

#include <memory>
#include <string>

#include "app/Interfaces.h"
#include "foundation/Clock.h"
#include "foundation/ContextParts.h"
#include "foundation/Subject.h"
#include "foundation/json/JsonText.h"
#include "savegame/Interfaces.h"
#include "savegame/Types.h"

namespace savegame {

// What a new savegame takes from the world around it.
struct SavegameOrigin {
  std::string Id;  // a GUID
  foundation::DateTime Now;
  std::string ClientVersion;
  std::string ClientBuild;
};

Savegame CreateNewSavegame(const SavegameOrigin& origin);

// From the JSON of the current version. What it lacks is taken from a new savegame, so no section is ever missing.
// Throws RecordError for anything that no record has, and for JSON without any data, which would pass for a new player's.
Savegame CreateSavegame(const foundation::Json& json, const SavegameOrigin& origin);

foundation::Json ToJson(const Savegame& savegame);

class SavegameFactory final : public foundation::Implements<ISavegameLifecycleProvider> {
 public:
  SavegameFactory(const foundation::IClock& clock, const app::IBuildInfoProvider& build) : clock_(clock), build_(build) {}

  const foundation::IObservable<foundation::Unit>& OnLocalSavegameCreated() const override { return onLocalSavegameCreated_; }
  std::shared_ptr<Savegame> CreateNew();
  std::shared_ptr<Savegame> Create(const foundation::Json& json) const;  // throws as CreateSavegame does

 private:
  SavegameOrigin Origin() const;

  const foundation::IClock& clock_;
  const app::IBuildInfoProvider& build_;
  foundation::Subject<> onLocalSavegameCreated_;
};

}  // namespace savegame
