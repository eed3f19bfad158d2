#include "items/feedback/GameItemFeedbackPanel.h"

#include "captains/ChestInterfaces.h"
#include "foundation/FrameOperators.h"

namespace items {

foundation::Promise<> GameItemFeedbackPanelController::ShowFeedback(const GameItemFeedbackVto& feedback) {
  const auto before = std::exchange(seen_, foundation::Resolver<>());
  const auto seen = seen_->Promise();
  showing_.Reset();
  // One frame later, so that the reward before it is gone.
  foundation::AfterFrames(showing_, 1, dispatcher_, [this, feedback] {
    Open();
    Show(feedback);
  });
  if (before) before->Resolve();
  return seen;
}

void GameItemFeedbackPanelController::Show(const GameItemFeedbackVto& feedback) {
  GameItemFeedbackPanelView& view = View();
  captains::SetLook(view.Canvas(), feedback.Look);
  view.Get<engine::Label>("header").SetText(feedback.Header);
  view.Get<engine::Label>("text").SetText(feedback.ItemText);
  auto& image = view.Get<engine::Image>("image");
  image.SetVisible(!feedback.Image.empty());
  if (!feedback.Image.empty()) image.SetIcon(feedback.Image);
  if (feedback.AddTemplate) feedback.AddTemplate(showing_, view.Get("template"));
}

void GameItemFeedbackPanelController::Close(bool instantly) {
  PanelController::Close(instantly);
  showing_.Reset();
  if (const auto seen = std::exchange(seen_, std::nullopt)) seen->Resolve();
}

}  // namespace items
