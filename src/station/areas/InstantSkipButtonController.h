#pragma once

#include "economy/Interfaces.h"
#include "engine/Widgets.h"
#include "foundation/NumberFormatter.h"
#include "shop/Interfaces.h"
#include "station/StationInterfaces.h"

namespace station {

// A button that shows what it costs to end a construction now, and does so. Who can't pay is shown where there is more.
class InstantSkipButtonController final {
 public:
  InstantSkipButtonController(engine::Button& button, IUnlockableArea& area, economy::IPremiumCurrencyModel& gems, shop::IShopModel* shop,
                              foundation::IDisposer& disposer) {
    button.Get<engine::Label>("label").SetText(disposer, area.HardCurrencySkipCost().Select(foundation::FormatPremiumCurrency));
    button.OnButtonClicked().Subscribe(disposer, [&area, &gems, shop] {
      if (gems.TryDeduct(area.HardCurrencySkipCost().Value(), area.GetEconomyTransactionPayload())) {
        area.SetUnlockFinished();
      } else if (shop) {
        shop->OpenAt(shop::ShopSection::Gems);
      }
    });
  }
};

}  // namespace station
