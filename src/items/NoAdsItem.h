#pragma once

#include "foundation/ReactiveProperty.h"
#include "items/Interfaces.h"
#include "platform/Interfaces.h"

namespace items {

// Players who own "no ads" get the rewards of videos without watching them.
class NoAdsItem final {
 public:
  NoAdsItem(IGameItemCollectionModel& items, platform::INoAdsService& ads, foundation::IDisposer& disposer) {
    for (const IGameItemModel* item : items.OfType(GameItemType::NoAds))
      item->HasAny().Subscribe(disposer, [&ads](bool owned) { ads.SetCanSkipAds(owned); });
  }
};

}  // namespace items
