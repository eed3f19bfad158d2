#include "panels/TextBannerService.h"

#include "engine/ui/Label.h"

namespace panels {

void TextBannerService::ShowBanner(std::function<std::string()> text) {
  if (!view_) view_ = &interface_.Make("text_banner", disposer_);
  shown_.Reset();
  engine::Element& banner = view_->Get("banner");
  const auto scale = [&banner](float scale) { banner.SetScale(scale); };
  const auto alpha = [&banner](float alpha) { banner.SetAlpha(alpha); };
  view_->SetVisible(true);
  scale(0.8f);
  alpha(1);
  engine::Tween& showing = tweens_.Begin(shown_);
  showing.To(0.8f, 1.f, 0.1, scale)
      .Wait(1)
      .To(1.f, 0.4f, 0.1, scale)
      .With(1.f, 0.f, 0.1, alpha)
      .OnComplete([this] { view_->SetVisible(false); })
      .Unscaled()
      .CompleteOnDispose();
  // Only while the banner shows: the caller may end before the language changes.
  localization_.CurrentLanguageCode().Subscribe(
      showing, [&label = banner.Get<engine::Label>("text"), text = std::move(text)] { label.SetText(text ? text() : ""); });
}

}  // namespace panels
