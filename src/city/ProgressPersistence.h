// The city that the player plays.
#pragma once

#include "city/Interfaces.h"
#include "foundation/Context.h"
#include "foundation/ReactiveProperty.h"

namespace city {

class ProgressPersistence final : public foundation::Implements<IProgressPersistence> {
 public:
  ProgressPersistence(CityCollectionSavegame& savegame, foundation::IDisposer& disposer)
      : currentCityId_(foundation::GetReactivePersistence(savegame.CurrentCityId, disposer)) {}
  foundation::ReactiveProperty<CityId>& CurrentCityId() override { return currentCityId_; }

 private:
  foundation::ReactiveProperty<CityId> currentCityId_;
};

}  // namespace city
