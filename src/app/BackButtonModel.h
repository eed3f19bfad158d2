// The back key closes the top panel. Without one it asks before the game ends.
#pragma once

#include "app/Interfaces.h"
#include "app/PanelInterfaces.h"
#include "foundation/Context.h"

namespace app {

class BackButtonModel final : public foundation::Implements<foundation::IInitializable> {
 public:
  BackButtonModel(IBackButtonService& backButton, IOpenPanelService& openPanel, IOpenedPanelProvider& panels,
                  foundation::IDisposer& disposer)
      : backButton_(backButton), openPanel_(openPanel), panels_(panels), disposer_(disposer) {}

  void Initialize() override {
    backButton_.OnBackButtonPressed().Subscribe(disposer_, [this] {
      if (panels_.AnyPanelsOpen().Value())
        panels_.OpenPanels().Peek()->OnBackButton().Publish();
      else
        openPanel_.OpenPanel<CloseGamePanelView>();
    });
  }

 private:
  IBackButtonService& backButton_;
  IOpenPanelService& openPanel_;
  IOpenedPanelProvider& panels_;
  foundation::IDisposer& disposer_;
};

}  // namespace app
