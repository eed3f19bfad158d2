#include "panels/ScreenTransitionService.h"

namespace panels {

void ScreenTransitionService::FadeOutFadeIn(foundation::IDisposer& owner, std::function<void()> action) {
  if (fade_) return logger_.Error("Fading animation is already in progress");
  covered_.First().Subscribe(owner, std::move(action));
  if (!view_) view_ = &interface_.Make("screen_transition", disposer_);
  const auto alpha = [view = view_](float alpha) { view->SetAlpha(alpha); };
  alpha(0);
  view_->SetVisible(true);
  fade_ = tweens_.Begin(disposer_)
              .To(0.f, 1.f, 0.15, alpha, engine::Ease::OutSine)
              .Wait(1 / 60.0)  // until the covered screen has been drawn
              .Call([this] { covered_.Publish(); })
              .To(1.f, 0.f, 0.15, alpha, engine::Ease::InSine)
              .OnComplete([this] { view_->SetVisible(false); })
              .Unscaled();
}

}  // namespace panels
