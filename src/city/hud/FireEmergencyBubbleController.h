// The ways to the captains and to the big fires, for whoever has met a captain. The latter wears a badge when there are new ones, or
// a chest waits.
#pragma once

#include <vector>

#include "city/hud/HudController.h"
#include "emergencies/Interfaces.h"
#include "foundation/ReactiveExtensions.h"
#include "items/Interfaces.h"

namespace city {

class FireEmergencyBubbleController final {
 public:
  FireEmergencyBubbleController(HudView& view, items::IGameItemCollectionModel& items,
                                const emergencies::IFireEmergencyFeatureModel& emergencies, foundation::IDisposer& disposer) {
    auto& button = view.Get<engine::Button>("fire_emergency");
    std::vector<foundation::Observable<bool>> cards;
    for (const items::IGameItemModel* captain : items.OfType(items::GameItemType::CaptainCards)) cards.push_back(captain->HasAny());
    CombineUsingOr(std::move(cards)).Subscribe(disposer, [&button, &captains = view.Get("captains")](bool any) {
      button.SetVisible(any);
      captains.SetVisible(any);
    });
    emergencies.HasUnseenContent().Subscribe(disposer, [&badge = button.Get("badge")](bool has) { badge.SetVisible(has); });
  }
};

}  // namespace city
