#pragma once

#include "app/Interfaces.h"
#include "captains/ChestInterfaces.h"
#include "captains/Interfaces.h"
#include "foundation/ReactiveExtensions.h"
#include "station/Interfaces.h"
#include "tutorials/Interfaces.h"

namespace captains {

// Gives the first captains as soon as the station is ready for them. To be deleted when a lesson does that.
class FirstChest final {
 public:
  FirstChest(ICaptainModelPool& captains, ITutorialChestsModel& chests, IOpenChestFeedbackModel& feedback,
             station::IAreaUpgradesCountModel& upgrades, const tutorials::TutorialUnlockConfig& config,
             const tutorials::ITutorialStateModel& tutorials, const app::IGameStateProvider& game, foundation::IDisposer& disposer) {
    const auto& needed = config.GetUpgradeCountUnlockCondition(tutorials::TutorialUnlockType::CaptainTutorial);
    const auto isAbove = [](int count) { return [count](int upgrades) { return upgrades > count; }; };
    const auto isNot = [](bool is) { return !is; };
    foundation::CombineUsingAnd(
        {captains.AnyCaptainsOwned().Select(isNot),
         upgrades.GetTotalItemUpgrades(city::CityId::IdleCity).Select(isAbove(needed.TotalUpgradesCount)),
         upgrades.GetAreaItemUpgrades(city::CityId::IdleCity, station::AreaType::Garage).Select(isAbove(needed.GarageUpgradesCount)),
         tutorials.IsSerialTutorialActive().Select(isNot), game.IsGameIdle()})
        .Where([](bool ready) { return ready; })
        .First()
        .Subscribe(disposer, [&chests, &feedback] {
          feedback.SetDeferFeedback(true);
          chests.AvailableTutorialChest().Set(TutorialChestType::InitialTutorialChest);
          chests.PurchaseTutorialChest();
          feedback.SetDeferFeedback(false);
          feedback.TryShowDeferredFeedback(TutorialChestId);
        });
  }
};

}  // namespace captains
