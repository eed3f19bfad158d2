#pragma once

#include "app/Interfaces.h"
#include "engine/program/LinkOpener.h"
#include "engine/program/Window.h"
#include "foundation/Context.h"
#include "settings/Interfaces.h"

namespace settings {

class SupportMailService final : public foundation::Implements<ISupportMailService> {
 public:
  SupportMailService(const FeedbackConfig& config, const app::IUserInfoService& user, engine::ILinkOpener& links,
                     engine::IClipboard* clipboard)
      : config_(config), user_(user), links_(links), clipboard_(clipboard) {}

  foundation::Promise<> Write(const std::string& subject, const std::string& body, const std::string& clipboard) override {
    if (clipboard_ && !clipboard.empty()) clipboard_->SetClipboard(clipboard);
    const std::string signedSubject = subject + " (" + user_.GetCompleteUserInfoFormatted() + ")";
    return links_.Open(engine::MailLink(config_.ContactEmail, signedSubject, body));
  }

 private:
  const FeedbackConfig& config_;
  const app::IUserInfoService& user_;
  engine::ILinkOpener& links_;
  engine::IClipboard* const clipboard_;
};

}  // namespace settings
