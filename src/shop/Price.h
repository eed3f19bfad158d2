// The price on a shop button: the city's coin and the amount, or "Free".
#pragma once

#include "city/ConfigTypes.h"
#include "foundation/Localization.h"

namespace shop {

inline foundation::Observable<std::string> ObservePrice(const foundation::ILocalizationService& texts, const city::CitySettingsBase& city,
                                                        double cost) {
  return texts.CurrentLanguageCode().Select([&texts, &city, cost] {
    return cost > 0 ? city.CashInlineSprite() + " " + texts.CurrentCulture().FormatGrouped(cost) : texts.GetTranslation("Free");
  });
}

}  // namespace shop
