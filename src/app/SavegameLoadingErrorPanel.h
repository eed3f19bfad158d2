// Says why there is no game, and how we can help. Nothing goes on behind it, so it stays.
#pragma once

#include "app/Interfaces.h"
#include "app/PanelInterfaces.h"
#include "app/SupportInterfaces.h"
#include "savegame/Interfaces.h"

namespace app {

class SavegameLoadingErrorPanelView final : public PanelView {
 public:
  static constexpr const char* Template = "savegame_loading_error_panel";
  using PanelView::PanelView;
  engine::Label& ErrorText = Get<engine::Label>("text");
  engine::Button& WriteUsButton = Get<engine::Button>("write_us");
};

class SavegameLoadingErrorPanelController final : public PanelController<SavegameLoadingErrorPanelView> {
 public:
  SavegameLoadingErrorPanelController(const PanelControllerDependencies& panels, foundation::IDisposer& disposer,
                                      foundation::All<savegame::ISavegameLoadingErrorPanelTrigger> triggers, const FeedbackConfig& config,
                                      const IUserInfoService& user, ISupportMailService& mails);

 private:
  void InitializeView() override;
  void HandleCloseButton() override {}
  void WriteUs();

  const FeedbackConfig& config_;
  const IUserInfoService& user_;
  ISupportMailService& mails_;
  foundation::ReactiveProperty<savegame::LoadError> error_{{savegame::LoadErrorReason::Unknown, ""}};
};

}  // namespace app
