#pragma once

#include "app/Interfaces.h"
#include "app/PanelInterfaces.h"

namespace app {

// The back key closes the top panel. Without one, it asks whether to leave the game.
class BackButtonModel {
 public:
  BackButtonModel(const IBackButtonService& key, const IOpenedPanelProvider& panels, IOpenPanelService& openPanelService,
                  foundation::IDisposer& disposer) {
    key.OnBackButtonPressed().Subscribe(disposer, [&panels, &openPanelService] {
      if (panels.AnyPanelsOpen().Value())
        panels.OpenPanels().Peek()->OnBackButton().Publish();
      else
        openPanelService.OpenPanel<CloseGamePanelView>();
    });
  }
};

}  // namespace app
