#pragma once

#include "analytics/Interfaces.h"
#include "economy/Interfaces.h"
#include "foundation/ContextParts.h"

namespace analytics {

class EconomyTransactionPayloadFactory final : public foundation::Implements<IEconomyTransactionPayloadFactory> {
 public:
  explicit EconomyTransactionPayloadFactory(const economy::ITimedBoostData& boosts) : boosts_(boosts) {}

  Payload CreatePremiumCurrencySourcePayload(double amount, const std::string& receivedLocation, SourceContext city) const override;
  Payload CreatePremiumCurrencySourcePayload(double amount, int id, const std::string& name, const std::string& receivedLocation,
                                             SourceContext city) const override;
  Payload CreatePremiumCurrencySourcePayloadFromEvent(const std::vector<items::RewardItem>& rewards, SourceContext city) const override;
  Payload CreatePremiumCurrencySpentForRewardItemWithPayload(const std::vector<items::RewardItem>& items, double cost,
                                                             const std::string& spentLocation, SourceContext city) const override;
  Payload CreatePremiumCurrencySpentForSkipChestOpeningTimeItemWithPayload(int chestId, double cost) const override;
  Payload CreatePremiumCurrencySpentOnSkipComplexUnlock(station::AreaComplexType complex, SourceContext city, int fireStationId,
                                                        double cost) const override;
  Payload CreatePremiumCurrencySpentOnSkipAreaExpansionTime(station::AreaType area, int level, SourceContext city, int fireStationId,
                                                            double cost) const override;
  Payload CreatePremiumCurrencySpentOnComponentUpgrade(int itemId, const std::string& name, int level, double cost, station::AreaType area,
                                                       SourceContext city, int fireStationId) const override;
  Payload CreatePremiumCurrencySpentOnSkipFireStationUnlock(SourceContext city, int fireStationId, double cost) const override;

 private:
  TransactionData DescribeReward(const items::RewardItem& item) const;

  const economy::ITimedBoostData& boosts_;
};

}  // namespace analytics
