// What the other folders ask of analytics.
#pragma once

#include <memory>

namespace analytics {

struct EconomyTransactionPayload;  // what was given and received, and where

class IAnalyticsLogger {
 public:
  virtual ~IAnalyticsLogger() = default;
  virtual void LogEconomyTransactionEvent(const std::shared_ptr<const EconomyTransactionPayload>& payload) = 0;
};

}  // namespace analytics
