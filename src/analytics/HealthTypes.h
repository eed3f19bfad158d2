// What the makers would learn when the game's own workings fail.
#pragma once

#include <string>
#include <utility>

#include "analytics/Types.h"

namespace analytics {

struct TechnicalHealthAlertPayload final : IDataPlatformPayload {
  TechnicalHealthAlertPayload(std::string trigger, std::string triggerContext)
      : Trigger(std::move(trigger)), TriggerContext(std::move(triggerContext)) {}
  std::string Trigger;
  std::string TriggerContext;  // a JSON object
  std::string_view GetEventName() const override { return "TechnicalHealthAlert"; }
  std::string ToJson() const override;
};

}  // namespace analytics
