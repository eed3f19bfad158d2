// Developer options: asks for a review.
#pragma once

#include "debug/Interfaces.h"
#include "settings/RateUs.h"

namespace settings {

class FeedbackOptions final : public foundation::Implements<debug::IOptions> {
 public:
  explicit FeedbackOptions(RateUsPanelController& panel) : panel_(panel) {}
  std::vector<debug::Option> Options() override {
    return {{"Feedback", "Request Native Rating Panel", debug::Action{[this] { panel_.RequestReview(); }}}};
  }

 private:
  RateUsPanelController& panel_;
};

}  // namespace settings
