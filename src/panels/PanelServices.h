// Keeps the open panels, and passes on requests to open one.
#pragma once

#include <map>

#include "foundation/Context.h"
#include "foundation/Find.h"
#include "panels/Panel.h"

namespace panels {

class PanelManagementService final : public foundation::Implements<IPanelManagementService, IOpenedPanelProvider> {
 public:
  explicit PanelManagementService(foundation::IDisposer& disposer);

  void OpenPanel(PanelView& view, bool closeTopMostPanel) override;
  void ClosePanel(PanelView& view, bool instantly) override;
  void CloseAllPanels(bool instantly) override;
  const foundation::IObservable<PanelType>& PanelOpened() const override { return panelOpened_; }
  const foundation::IObservable<PanelType>& PanelClosed() const override { return panelClosed_; }

  const foundation::ReactiveStack<PanelView*>& OpenPanels() const override { return openPanels_; }
  const foundation::ReactiveProperty<bool>& AnyPanelsOpen() const override { return anyPanelsOpen_; }
  const foundation::ReactiveProperty<bool>& AllPanelsClosed() const override { return allPanelsClosed_; }

 private:
  PanelView& CloseTopMostPanel(bool instantly);
  void ArrangePanels();

  foundation::ReactiveStack<PanelView*> openPanels_;
  foundation::ReactiveProperty<bool> anyPanelsOpen_, allPanelsClosed_;
  foundation::Subject<PanelType> panelOpened_, panelClosed_;
  int timesOpened_ = 0;
};

class OpenPanelService final : public foundation::Implements<IOpenPanelService> {
 public:
  const foundation::IObservable<foundation::Unit>& ObservePanelOpen(PanelType type) override { return wishes_[type]; }
  void OpenPanel(PanelType type) override {
    if (auto* const wished = foundation::FindOrNull(wishes_, type)) wished->Publish();
  }

 private:
  std::map<PanelType, foundation::Subject<>> wishes_;
};

}  // namespace panels
