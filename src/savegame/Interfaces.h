// What the other folders ask of the savegame. The records themselves are in Types.h, which brings those of all features along.
#pragma once

#include "foundation/ReactiveProperty.h"
#include "foundation/Time.h"

namespace savegame {

// What happens only once in a savegame. Every change is stored.
class IOccursOncePersistence {
 public:
  virtual ~IOccursOncePersistence() = default;
  virtual foundation::ReactiveProperty<bool>& RateUsShownAtLeastOnce() = 0;
  virtual foundation::ReactiveProperty<bool>& ShouldShowFirestationsHUD() = 0;
  virtual foundation::ReactiveProperty<bool>& BackToCityTooltipShown() = 0;
  virtual foundation::ReactiveProperty<bool>& NoAdsDiscountedOfferShown() = 0;
  virtual foundation::ReactiveProperty<foundation::DateTime>& ComboDiscountedOfferStartTime() = 0;  // the earliest moment: never
};

enum class OccursOncePerDayTrigger;

// What happens only once a day, by the UTC date.
class IOccursOncePerDayPersistence {
 public:
  virtual ~IOccursOncePerDayPersistence() = default;
  virtual const foundation::ReactiveProperty<bool>& HasOccurred(OccursOncePerDayTrigger trigger) = 0;
  virtual void SetOccurred(OccursOncePerDayTrigger trigger, bool occurred) = 0;
  virtual void Reset() = 0;
};

}  // namespace savegame
