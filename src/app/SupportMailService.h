#pragma once

#include "app/Interfaces.h"
#include "app/SupportInterfaces.h"
#include "app/WidgetInterfaces.h"
#include "engine/LinkOpener.h"
#include "engine/Window.h"
#include "foundation/Localization.h"

namespace app {

class SupportMailService final : public foundation::Implements<ISupportMailService> {
 public:
  SupportMailService(const FeedbackConfig& config, const IUserInfoService& user, engine::ILinkOpener& links, engine::IClipboard* clipboard,
                     ITextBannerService& banner, foundation::ILocalizationService& localization, foundation::IDisposer& disposer)
      : config_(config),
        user_(user),
        links_(links),
        clipboard_(clipboard),
        banner_(banner),
        localization_(localization),
        disposer_(disposer) {}

  void Write(const std::string& subject, const std::string& body, const std::string& clipboard) override {
    if (clipboard_ && !clipboard.empty()) clipboard_->SetClipboard(clipboard);
    const std::string signedSubject = subject + " (" + user_.GetCompleteUserInfoFormatted() + ")";
    links_.Open(engine::MailLink(config_.ContactEmail, signedSubject, body)).Handle(disposer_, [this](const std::exception_ptr&) {
      banner_.ShowBanner([this] { return localization_.GetTranslation("SomethingWentWrong"); });
    });
  }

 private:
  const FeedbackConfig& config_;
  const IUserInfoService& user_;
  engine::ILinkOpener& links_;
  engine::IClipboard* const clipboard_;
  ITextBannerService& banner_;
  foundation::ILocalizationService& localization_;
  foundation::IDisposer& disposer_;
};

}  // namespace app
