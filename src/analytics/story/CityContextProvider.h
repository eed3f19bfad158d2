#pragma once

#include "analytics/Interfaces.h"
#include "city/Interfaces.h"
#include "foundation/Context.h"

namespace analytics {

// Finds event and season when somebody asks: they are made after the stations, which ask here for what they tell.
class CityContextProvider final : public foundation::Implements<ICityContextProvider> {
 public:
  CityContextProvider(const city::IActiveCityIdProvider& city, foundation::Context& level) : city_(city), level_(level) {}

  SourceContext GetCurrentCitySourceContext() const override;
  SourceContext GetCurrentCitySourceContextWithoutMilestone() const override;

 private:
  const city::IActiveCityIdProvider& city_;
  foundation::Context& level_;
};

}  // namespace analytics
