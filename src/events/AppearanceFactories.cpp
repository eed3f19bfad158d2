#include "events/AppearanceFactories.h"

#include "foundation/Assert.h"

namespace events {

using foundation::AssertEnumExists;
using foundation::AssertIsGreaterThanZero;
using foundation::Promise;
using foundation::Resolver;

Promise<EventCityAppearance> EventCityAppearanceFactory::TryCreate(const EventCityAppearanceDto& dto) {
  return Promise<EventCityAppearance>::Create([&](const Resolver<EventCityAppearance>& result) {
    AssertEnumExists(dto.Theme);
    AssertEnumExists(dto.RewardVariant);
    AssertIsGreaterThanZero("EliteBadgeTimeLimitSeconds", dto.EliteBadgeTimeLimitSeconds);
    result.Resolve({dto.Theme, dto.RewardVariant, dto.EliteBadgeTimeLimitSeconds});
  });
}

Promise<SeasonPassAppearance> SeasonPassAppearanceFactory::TryCreate(const SeasonPassAppearanceDto& dto) {
  return Promise<SeasonPassAppearance>::Create([&](const Resolver<SeasonPassAppearance>& result) {
    AssertIsGreaterThanZero("SeasonNumber", dto.SeasonNumber);
    AssertEnumExists(dto.RewardVariant);
    result.Resolve({dto.SeasonNumber, dto.RewardVariant});
  });
}

}  // namespace events
