#pragma once

#include "foundation/ContextParts.h"
#include "savegame/Interfaces.h"

namespace savegame {

class SavegameFetcher final : public foundation::Implements<ISavegameFetcher> {
 public:
  SavegameFetcher(const ISavegameProvider& savegame, ISavegameFileWriter& writer, foundation::IDisposer& disposer)
      : savegame_(savegame), writer_(writer), disposer_(disposer) {}
  foundation::Promise<std::string> Fetch() override;

 private:
  const ISavegameProvider& savegame_;
  ISavegameFileWriter& writer_;
  foundation::IDisposer& disposer_;
};

}  // namespace savegame
