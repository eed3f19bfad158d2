// The price on a shop button: the city's coin and the amount, or "Free". While the player can't pay, the button shows the share saved.
#pragma once

#include <algorithm>

#include "city/ConfigTypes.h"
#include "economy/Interfaces.h"
#include "engine/ui/Widgets.h"
#include "foundation/Localization.h"

namespace shop {

inline foundation::Observable<std::string> ObservePrice(const foundation::ILocalizationService& texts, const city::CitySettingsBase& city,
                                                        double cost) {
  return texts.CurrentLanguageCode().Select([&texts, &city, cost] {
    return cost > 0 ? city.CashInlineSprite() + " " + texts.CurrentCulture().FormatGrouped(cost) : texts.GetTranslation("Free");
  });
}

inline void ShowSavings(foundation::IDisposer& owner, engine::Element& button, const foundation::IObservable<double>& cost,
                        economy::ICashPersistence& cash) {
  CombineLatest(cost, cash.Cash()).Subscribe(owner, [&button](double needs, double has) {
    const bool isSaving = needs > 0 && has < needs;  // a free item stays payable if the cash is negative
    button.SetState("saving", isSaving);
    if (isSaving) button.Get<engine::Slider>("saved").SetValue(static_cast<float>(std::max(0.0, has / needs)));
  });
}

}  // namespace shop
