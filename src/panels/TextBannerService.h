#pragma once

#include "engine/base/Tween.h"
#include "engine/ui/Interface.h"
#include "foundation/Context.h"
#include "foundation/Localization.h"
#include "panels/Interfaces.h"

namespace panels {

class TextBannerService final : public foundation::Implements<ITextBannerService> {
 public:
  TextBannerService(engine::Interface& interface, engine::Tweens& tweens, foundation::ILocalizationService& localization,
                    foundation::IDisposer& disposer)
      : interface_(interface), tweens_(tweens), localization_(localization), disposer_(disposer), shown_(disposer) {}
  void ShowBanner(std::function<std::string()> text) override;

 private:
  engine::Interface& interface_;
  engine::Tweens& tweens_;
  foundation::ILocalizationService& localization_;
  foundation::IDisposer& disposer_;
  foundation::CustomLifecycle shown_;  // until the next banner
  engine::Element* view_ = nullptr;
};

}  // namespace panels
