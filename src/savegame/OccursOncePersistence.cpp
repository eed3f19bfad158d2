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

OccursOncePerDayPersistence::OccursOncePerDayPersistence(OccursOncePerDaySavegame& record, const foundation::IClock& clock,
                                                         foundation::IDispatcher& dispatcher, foundation::IDisposer& disposer)
    : record_(record), clock_(clock), keys_(record.Keys) {
  ResetOnNewDay();
  dispatcher.OnApplicationPause().Subscribe(disposer, [this] { ResetOnNewDay(); });
}

void OccursOncePerDayPersistence::ResetOnNewDay() {
  const DateTime today = std::chrono::floor<std::chrono::days>(clock_.UtcNow());
  if (std::chrono::floor<std::chrono::days>(record_.LastResetDate.Time()) == today) return;
  Reset();
  record_.LastResetDate = today;
}

}  // namespace savegame
