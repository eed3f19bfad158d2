// Interfaces of analytics for the other folders: they report here what happens in the game. Without an address in the configuration,
// nothing leaves the device.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "reports/Types.h"

namespace items {
struct RewardItem;
}
namespace station {
enum class AreaComplexType;
enum class AreaType;
}  // namespace station

namespace reports {

// Stores what has happened, to be sent later. Never fails, and costs the caller next to nothing.
class IDataPlatformSdk {
 public:
  virtual ~IDataPlatformSdk() = default;
  virtual void Publish(std::shared_ptr<const IDataPlatformPayload> payload) = 0;
};

// Receives what the player earns, spends and taps. This edition binds none.
class IAnalyticsBus {
 public:
  virtual ~IAnalyticsBus() = default;
  virtual void Publish(std::shared_ptr<const IDataPlatformPayload> payload) = 0;
};

class IAnalyticsLogger {
 public:
  virtual ~IAnalyticsLogger() = default;
  virtual void LogEconomyTransactionEvent(const std::shared_ptr<const EconomyTransactionPayload>& payload) = 0;
  virtual void LogUiInteractionEvent(std::string interactionElement, std::string parentElement, SourceContext context) = 0;
};

// Where the player is: the current city, its event and the season.
class ICityContextProvider {
 public:
  virtual ~ICityContextProvider() = default;
  virtual SourceContext GetCurrentCitySourceContext() const = 0;
  virtual SourceContext GetCurrentCitySourceContextWithoutMilestone() const = 0;
};

// Describes what the player received and paid. Costs are in cash.
class IEconomyTransactionPayloadFactory {
 public:
  using Payload = std::shared_ptr<const EconomyTransactionPayload>;

  virtual ~IEconomyTransactionPayloadFactory() = default;
  virtual Payload CreatePremiumCurrencySourcePayload(double amount, const std::string& receivedLocation, SourceContext city) const = 0;
  virtual Payload CreatePremiumCurrencySourcePayload(double amount, int id, const std::string& name, const std::string& receivedLocation,
                                                     SourceContext city) const = 0;
  virtual Payload CreatePremiumCurrencySourcePayloadFromEvent(const std::vector<items::RewardItem>& rewards, SourceContext city) const = 0;
  virtual Payload CreatePremiumCurrencySpentForRewardItemWithPayload(const std::vector<items::RewardItem>& items, double cost,
                                                                     const std::string& spentLocation, SourceContext city) const = 0;
  virtual Payload CreatePremiumCurrencySpentForSkipChestOpeningTimeItemWithPayload(int chestId, double cost) const = 0;
  virtual Payload CreatePremiumCurrencySpentOnSkipComplexUnlock(station::AreaComplexType complex, SourceContext city, int fireStationId,
                                                                double cost) const = 0;
  virtual Payload CreatePremiumCurrencySpentOnSkipAreaExpansionTime(station::AreaType area, int level, SourceContext city,
                                                                    int fireStationId, double cost) const = 0;
  virtual Payload CreatePremiumCurrencySpentOnComponentUpgrade(int itemId, const std::string& name, int level, double cost,
                                                               station::AreaType area, SourceContext city, int fireStationId) const = 0;
  virtual Payload CreatePremiumCurrencySpentOnSkipFireStationUnlock(SourceContext city, int fireStationId, double cost) const = 0;
};

}  // namespace reports
