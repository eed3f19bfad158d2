#include "savegame/OccursOncePersistence.h"

namespace savegame {

using foundation::DateTime;
using foundation::GetReactivePersistence;

OccursOncePersistence::OccursOncePersistence(OccursOnceSavegame& record, foundation::IDisposer& disposer)
    : rateUsShownAtLeastOnce_(GetReactivePersistence(record.RateUsShownAtLeastOnce, disposer)),
      shouldShowFirestationsHUD_(GetReactivePersistence(record.ShouldShowFirestationsHUD, disposer)),
      backToCityTooltipShown_(GetReactivePersistence(record.BackToCityTooltipShown, disposer)),
      noAdsDiscountedOfferShown_(GetReactivePersistence(record.NoAdsDiscountedOfferShown, disposer)),
      comboDiscountedOfferStartTime_(GetReactivePersistence(record.ComboDiscountedOfferStartTime, disposer)) {}

OccursOncePerDayPersistence::OccursOncePerDayPersistence(OccursOncePerDaySavegame& record, foundation::IUnscaledScheduler& scheduler,
                                                         foundation::IDispatcher& dispatcher, foundation::IDisposer& disposer)
    : record_(record), scheduler_(scheduler), keys_(record.Keys) {
  ResetOnNewDay();
  scheduler.Repeat(disposer, std::chrono::minutes(1), std::chrono::minutes(1), [this] { ResetOnNewDay(); });
  dispatcher.OnApplicationPause().Subscribe(disposer, [this] { ResetOnNewDay(); });
}

void OccursOncePerDayPersistence::ResetOnNewDay() {
  const DateTime today = foundation::DayOf(scheduler_.UtcNow());
  if (foundation::DayOf(record_.LastResetDate.Time()) == today) return;
  Reset();
  record_.LastResetDate = today;
}

}  // namespace savegame
