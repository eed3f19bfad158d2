#pragma once

#include "analytics/Interfaces.h"
#include "analytics/PayloadTypes.h"
#include "foundation/ContextParts.h"

namespace analytics {

class AnalyticsLogger final : public foundation::Implements<IAnalyticsLogger> {
 public:
  explicit AnalyticsLogger(IAnalyticsBus* bus) : bus_(bus) {}

  void LogEconomyTransactionEvent(const std::shared_ptr<const EconomyTransactionPayload>& payload) override {
    if (bus_) bus_->Publish(payload);
  }
  void LogUiInteractionEvent(std::string interactionElement, std::string parentElement, SourceContext context) override {
    if (bus_) bus_->Publish(MakePayload(UiInteractionPayload{std::move(parentElement), std::move(interactionElement), std::move(context)}));
  }

 private:
  IAnalyticsBus* const bus_;  // null while nobody listens
};

}  // namespace analytics
