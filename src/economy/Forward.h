// The types of this folder that other headers only refer to.
#pragma once

namespace economy {

struct GameTimeSavegame;
class IAdTimedBoostModel;
class IBoostPool;
class ICashPersistence;
class ICashPersistencePool;
class IIdleItemExtensionData;
class INotEnoughCashBanner;
class IPermanentIncomeBoostData;
class IPremiumCurrencyModel;
class ISeasonPassPremiumBoostProvider;
class ITimedBoostData;
class ITotalBoostModel;

}  // namespace economy
