// Developer options for the privacy questions, which players of this edition never see.
#pragma once

#include "debug/Interfaces.h"
#include "panels/Panel.h"
#include "platform/privacy/PersonalizedAds.h"
#include "platform/privacy/PrivacyConsent.h"

namespace platform {

class PrivacyOptions final : public foundation::Implements<debug::IOptions> {
 public:
  PrivacyOptions(panels::IOpenPanelService& panels, IPrivacyPreferenceStore& preferences) : panels_(panels), preferences_(preferences) {}

  std::vector<debug::Option> Options() override {
    constexpr const char* category = "Privacy";
    return {
        {category, "Open the consent", debug::Action{[this] { panels_.OpenPanel<PrivacyConsentPanelView>(); }}},
        {category, "Open the question about ads", debug::Action{[this] { panels_.OpenPanel<PersonalizedAdsPanelView>(); }}},
        {category, "The player has agreed",
         debug::Toggle{[this] { return preferences_.GdprConsentProvided().Value(); },
                       [this](bool agreed) { preferences_.SetGdprConsentProvided(agreed); }}},
    };
  }

 private:
  panels::IOpenPanelService& panels_;
  IPrivacyPreferenceStore& preferences_;
};

}  // namespace platform
