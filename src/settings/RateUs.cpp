#include "settings/RateUs.h"

namespace settings {

using engine::Button;

void RateUsPanelController::InitializeView() {
  View().Get<Button>("yes").OnButtonClicked().Subscribe(Disposer(), [this] {
    Close(true);
    RequestReview();
  });
}

void RateUsPanelController::RequestReview() {
  review_.RequestReview().Handle(Disposer(), [this](const std::exception_ptr& error) {
    logger_.Error(error, "In App Review Failed");
    OpenStore();
  });
}

void RateUsPanelController::HandleCloseButton() {
  Close(true);
  OpenPanelService().OpenPanel<GiveFeedbackPanelView>();
}

void RateUsPanelController::OpenStore() {
  if (!model_.HasPlatformStore()) return;
  model_.OpenPlatformStore().Handle(Disposer(), [this](const std::exception_ptr& error) { logger_.Error(error, "There is no store"); });
}

void GiveFeedbackPanelController::InitializeView() {
  View().Get<Button>("yes").OnButtonClicked().Subscribe(Disposer(), [this] {
    Close(true);
    mails_.Write(feedback_.FeedbackEmailSubject, feedback_.FeedbackEmailBody).Handle(Disposer(), [this](const std::exception_ptr&) {
      banner_.ShowBanner([address = feedback_.ContactEmail] { return address; });  // so that the player can write to it
    });
  });
}

}  // namespace settings
