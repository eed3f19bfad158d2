// Asks before the back key ends the game.
#pragma once

#include "app/Interfaces.h"
#include "app/PanelInterfaces.h"

namespace app {

class CloseGamePanelView final : public PanelView {
 public:
  static constexpr const char* Template = "close_game_panel";
  using PanelView::PanelView;
  engine::Button& QuitButton = Get<engine::Button>("quit");
};

class CloseGamePanelController final : public PanelController<CloseGamePanelView> {
 public:
  CloseGamePanelController(const PanelControllerDependencies& panels, foundation::IDisposer& disposer, ICloseGameService& game)
      : PanelController(panels, disposer), game_(game) {}

 private:
  void InitializeView() override {
    View().QuitButton.OnButtonClicked().Subscribe(Disposer(), [this] { game_.CloseGame(); });
  }
  ICloseGameService& game_;
};

}  // namespace app
