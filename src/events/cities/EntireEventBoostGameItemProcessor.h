#pragma once

#include <stdexcept>

#include "economy/Interfaces.h"
#include "events/ConfigTypes.h"
#include "events/Interfaces.h"
#include "foundation/Context.h"
#include "foundation/ReactiveProperty.h"
#include "items/Interfaces.h"

namespace events {

// Starts boosts, or extends them, so that they last until the event is over.
class EntireEventBoostGameItemProcessor final : public foundation::Implements<items::IConcreteGameItemProcessor> {
 public:
  EntireEventBoostGameItemProcessor(const IEventCityFeatureModel& events, const EntireEventBoostConfig& config,
                                    economy::ITotalBoostModel& boosts, const economy::IBoostPool& pool)
      : events_(events), config_(config), boosts_(boosts), pool_(pool) {}

  items::GameItemType GameItemType() const override { return items::GameItemType::EntireEventBoost; }
  void Process(const items::RewardItem&) override {
    constexpr std::int64_t Longer = 10;  // seconds
    IEventCityModel* const event = events_.Current().Value().Get();
    if (!event) throw std::logic_error("No active event when trying to buy EntireEventBoost IAP");
    const double left = event->MetaModel().EndsInSeconds().Value();
    for (const double factor : config_.AffectedBoostFactors)
      boosts_.AddTimeToTimedBoost(foundation::ToInt64(left - pool_.GetConsumableBoostRemainingSeconds(factor)) + Longer, factor);
  }

 private:
  const IEventCityFeatureModel& events_;
  const EntireEventBoostConfig& config_;
  economy::ITotalBoostModel& boosts_;
  const economy::IBoostPool& pool_;
};

}  // namespace events
