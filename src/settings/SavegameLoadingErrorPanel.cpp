#include "settings/SavegameLoadingErrorPanel.h"

namespace settings {

using savegame::LoadError;
using savegame::LoadErrorReason;

SavegameLoadingErrorPanelController::SavegameLoadingErrorPanelController(
    const panels::PanelControllerDependencies& panels, foundation::IDisposer& disposer,
    foundation::All<savegame::ISavegameLoadingErrorPanelTrigger> triggers, const FeedbackConfig& config, const app::IUserInfoService& user,
    ISupportMailService& mails, const savegame::ISavegameProvider& game)
    : PanelController(panels, disposer, panels::PanelOpenStrategy::OpenOnTop), config_(config), user_(user), mails_(mails), game_(game) {
  for (const auto* trigger : triggers)
    trigger->OnError().Subscribe(disposer, [this](const LoadError& error) {
      error_.Set(error);
      Open();
    });
}

void SavegameLoadingErrorPanelController::InitializeView() {
  View().ErrorText.SetText(Disposer(), error_.SelectLatest([this](const LoadError& error) {
    const LoadErrorReason reason = error.Reason();
    return LocalizationService().ObserveText(reason == LoadErrorReason::SceneCreationError ? "ErrorTextSceneCreationError"
                                             : reason == LoadErrorReason::SavegameVersionTooHigh
                                                 ? "ErrorTextSavegameVersionTooHigh"
                                                 : "ErrorTextMigrationErrorDuringSavegameLoading");
  }));
  View().WriteUsButton.OnButtonClicked().Subscribe(Disposer(), [this] { WriteUs(); });
}

void SavegameLoadingErrorPanelController::ShowContent(foundation::IDisposer& open) {
  View().Get("close").SetVisible(static_cast<bool>(game_.Savegame().Value()));
  game_.Savegame().Skip(1).Subscribe(open, [this] { HandleCloseButton(); });  // another one could be loaded
}

void SavegameLoadingErrorPanelController::HandleCloseButton() {
  if (game_.Savegame().Value()) Close(false);
}

void SavegameLoadingErrorPanelController::WriteUs() {
  const LoadError& error = error_.Value();
  const savegame::MailText text = savegame::FitIntoMail(error.Text(), LocalizationService());
  mails_
      .Write(config_.SavegameErrorEmailSubject,
             foundation::ILocalizationService::Fill(config_.SavegameErrorEmailBody,
                                                    {user_.GetCompleteUserInfoFormatted(), error.ReasonName(), text.Text}),
             text.Clipboard)
      .Handle(Disposer(),
              [this](const std::exception_ptr&) { View().WriteUsButton.Get<engine::Label>("label").SetText(config_.ContactEmail); });
}

}  // namespace settings
