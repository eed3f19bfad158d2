#pragma once

#include "events/Interfaces.h"
#include "foundation/ReactiveProperty.h"

namespace emergencies {

// What a victory brings for the season pass: nothing while there is no season.
class SeasonPoints final {
 public:
  SeasonPoints(events::ISeasonPassStateProvider* season, const events::ISeasonPassData* data) : season_(season), data_(data) {}

  foundation::Observable<int> OfLevel(int level) const {
    if (!season_ || !data_) return foundation::Observable<int>::Return(0);
    return season_->SeasonState().Select([this, level](events::SeasonPassState state) {
      return state == events::SeasonPassState::Active ? data_->GetSeasonPointsForFireEmergency(level) : 0;
    });
  }

 private:
  events::ISeasonPassStateProvider* const season_;
  const events::ISeasonPassData* const data_;
};

}  // namespace emergencies
