// Mails to the developers, written in the player's own mail program.
#pragma once

#include <string>
#include <string_view>

#include "foundation/Fields.h"
#include "foundation/Promise.h"

namespace settings {

// assets/config/FeedbackConfig.json explains the texts.
struct FeedbackConfig {
  static constexpr std::string_view File = "FeedbackConfig";
  std::string ContactEmail;
  std::string FeedbackEmailSubject, FeedbackEmailBody;
  std::string FeedbackEmailSavegameSubject, FeedbackEmailSavegameBody;
  std::string SavegameErrorEmailSubject, SavegameErrorEmailBody;
  FIELDS(ContactEmail, FeedbackEmailSubject, FeedbackEmailBody, FeedbackEmailSavegameSubject, FeedbackEmailSavegameBody,
         SavegameErrorEmailSubject, SavegameErrorEmailBody)
};

class ISupportMailService {
 public:
  virtual ~ISupportMailService() = default;
  // Opens a new mail to the developers. The subject also names the player and the build. Text that is too long goes to the clipboard.
  // Rejected if the device can't write mails: show the address then.
  virtual foundation::Promise<> Write(const std::string& subject, const std::string& body, const std::string& clipboard = "") = 0;
};

}  // namespace settings
