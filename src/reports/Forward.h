// The types of this folder that other headers only refer to.
#pragma once

namespace reports {

struct EconomyTransactionPayload;
class IAnalyticsBus;
class IAnalyticsLogger;
class ICityContextProvider;
class IDataPlatformSdk;
class IEconomyTransactionPayloadFactory;

}  // namespace reports
