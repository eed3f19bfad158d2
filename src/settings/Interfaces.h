// The texts of mails to the developers.
#pragma once

#include <string>
#include <string_view>

#include "foundation/Fields.h"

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

}  // namespace settings
