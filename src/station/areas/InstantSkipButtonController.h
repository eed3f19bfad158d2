#pragma once

#include "economy/Interfaces.h"
#include "economy/PanelInterfaces.h"
#include "engine/ui/Widgets.h"
#include "foundation/NumberFormatter.h"
#include "station/Interfaces.h"

namespace station {

// A button that shows what it costs to end a construction now, and does so. Who can't pay reads why.
class InstantSkipButtonController final {
 public:
  InstantSkipButtonController(engine::Button& button, IUnlockableArea& area, economy::IPremiumCurrencyModel& gems,
                              economy::INotEnoughCashBanner& notEnoughCash, foundation::IDisposer& disposer) {
    button.Get<engine::Label>("label").SetText(disposer, area.HardCurrencySkipCost().Select(foundation::FormatPremiumCurrency));
    button.OnButtonClicked().Subscribe(disposer, [&area, &gems, &notEnoughCash] {
      if (gems.TryDeduct(area.HardCurrencySkipCost().Value(), area.GetEconomyTransactionPayload())) {
        area.SetUnlockFinished();
      } else {
        notEnoughCash.Show();
      }
    });
  }
};

}  // namespace station
