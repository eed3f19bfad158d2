// Creates savegames: a new player's, or one from stored JSON.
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

// The values that a new savegame starts with.
struct SavegameOrigin {
  std::string Id;  // a GUID
  foundation::DateTime Now;
  std::string ClientVersion;
  std::string ClientBuild;
};

Savegame CreateNewSavegame(const SavegameOrigin& origin);

// Reads JSON of the current version. Missing members are taken from a new savegame, so no section is ever missing.
// Throws RecordError for unknown members. Also throws without "Data": such JSON would look like a new player's.
Savegame CreateSavegame(const foundation::Json& json, const SavegameOrigin& origin);

foundation::Json ToJson(const Savegame& savegame);

class SavegameFactory final : public foundation::Implements<ISavegameLifecycleProvider> {
 public:
  SavegameFactory(const foundation::IClock& clock, const app::IBuildInfoProvider& build) : clock_(clock), build_(build) {}

  const foundation::IObservable<foundation::Unit>& OnLocalSavegameCreated() const override { return onLocalSavegameCreated_; }
  std::shared_ptr<Savegame> CreateNew();
  std::shared_ptr<Savegame> Create(const foundation::Json& json) const;  // throws like CreateSavegame

 private:
  SavegameOrigin Origin() const;

  const foundation::IClock& clock_;
  const app::IBuildInfoProvider& build_;
  foundation::Subject<> onLocalSavegameCreated_;
};

}  // namespace savegame
