#pragma once

#include "economy/Interfaces.h"
#include "foundation/ContextParts.h"
#include "foundation/ReactiveProperty.h"

namespace app {
class ITimeService;
}
namespace city {
class ICityPersistence;
}
namespace foundation {
class IClock;
class IDispatcher;
class ILogger;
}  // namespace foundation
namespace items {
class IGameItemCollectionModel;
}
namespace platform {
class IRewardedVideoService;
}
namespace savegame {
class ISavegameScheduler;
}
namespace shop {
class IIapService;
}

namespace economy {

// Counts the time from the moment when the city was last known to run, which is stored with it: on leaving it, and whenever
// everything is saved.
class IdleCashOfflineSecondsModel final : public foundation::Implements<IIdleCashOfflineSecondsModel> {
 public:
  IdleCashOfflineSecondsModel(city::ICityPersistence& city, const IdleCashConfig& config, items::IGameItemCollectionModel& items,
                              IIdleItemExtensionData& extensions, app::ITimeService& time, foundation::IClock& clock,
                              foundation::IDispatcher& dispatcher, savegame::ISavegameScheduler& saving, const shop::IIapService* store,
                              const platform::IRewardedVideoService* videos, foundation::ILogger& logger, foundation::IDisposer& disposer);

  const foundation::ReactiveProperty<std::int64_t>& OfflineSeconds() const override { return offlineSeconds_; }
  const foundation::ReactiveProperty<double>& MaxIdleTimeSeconds() const override { return maxIdleTime_; }
  void AddSeconds(std::int64_t seconds) override;
  void ResetIdleSeconds() override;

 private:
  void AddAbsence(std::int64_t seconds);
  bool IsPayingOrWatching() const;
  void Stamp();

  IdleSavegame& savegame_;
  const IdleCashConfig& config_;
  const shop::IIapService* const store_;
  const platform::IRewardedVideoService* const videos_;
  foundation::IClock& clock_;
  foundation::ILogger& logger_;
  foundation::ReactiveProperty<std::int64_t> offlineSeconds_;
  foundation::ReactiveProperty<double> maxIdleTime_;
};

}  // namespace economy
