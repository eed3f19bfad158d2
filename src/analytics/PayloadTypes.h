// What the makers would learn about the game, a record for each kind of event.
//
//   analytics.Publish(MakePayload(UiInteractionPayload{"Settings", "OpenCloudSaveButton"}));
//
// What belongs to one feature only stands there: it derives from IDataPlatformPayload.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "analytics/Types.h"
#include "foundation/Dictionary.h"
#include "foundation/SerializableTime.h"
#include "foundation/json/JsonText.h"

namespace analytics {

// Of one of the records below.
template <class Record>
requires requires { Record::EventName; }
std::shared_ptr<const IDataPlatformPayload> MakePayload(Record record);
// An event that is only a name.
std::shared_ptr<const IDataPlatformPayload> MakePayload(std::string name);

struct SessionStartPayload {
  static constexpr std::string_view EventName = "SessionStart";
  static void Fields(auto&, auto&&) {}
};

struct UiInteractionPayload {
  static constexpr std::string_view EventName = "UiInteraction";
  std::string ParentElement, UserInteractionElement;
  SourceContext Context{};
  static void Fields(auto& record, auto&& field) {
    field("ParentElement", record.ParentElement);
    field("UserInteractionElement", record.UserInteractionElement);
    field("Context", record.Context);
  }
};

struct ProgressionMilestoneEventPayload {
  static constexpr std::string_view EventName = "ProgressionMilestone";
  std::string ProgressionMilestone;
  SourceContext Context{};
  static void Fields(auto& record, auto&& field) {
    field("ProgressionMilestone", record.ProgressionMilestone);
    field("Context", record.Context);
  }
};

// The game's own workings fail.
struct TechnicalHealthAlertPayload {
  static constexpr std::string_view EventName = "TechnicalHealthAlert";
  std::string Trigger;
  foundation::Json TriggerContext;
  static void Fields(auto& record, auto&& field) {
    field("Trigger", record.Trigger);
    field("TriggerContext", record.TriggerContext);
  }
};

struct PrivacyStateChangedPayload {
  static constexpr std::string_view EventName = "PrivacyStateChanged";
  static constexpr const char* Regulation_CCPA = "CCPA";
  static constexpr const char* Regulation_IDFA = "IDFA Tracking";
  std::string Regulation, State;
  foundation::Json Context{};
  static void Fields(auto& record, auto&& field) {
    field("Regulation", record.Regulation);
    field("State", record.State);
    field("Context", record.Context);
  }
};

// The player takes part in a test, or what is tested has changed.
struct OrvanePayload {
  static constexpr std::string_view EventName = "Orvane";
  enum class TriggerType { Sampled = 0, UpdateReceived = 1 };
  TriggerType Trigger;
  foundation::Json ABTestMetadata;
  static void Fields(auto& record, auto&& field) {
    field("Trigger", record.Trigger);
    field("ABTestMetadata", record.ABTestMetadata);
  }
};

// Of one film, as the network that showed it says.
struct AdMediationInformation {
  std::string AdUnitIdentifier, NetworkName, CreativeIdentifier;
  double Revenue = 0;
  static void Fields(auto& record, auto&& field) {
    field("AdUnitIdentifier", record.AdUnitIdentifier);
    field("NetworkName", record.NetworkName);
    field("CreativeIdentifier", record.CreativeIdentifier);
    field("Revenue", record.Revenue);
  }
};

struct AdWatchedPayload {
  static constexpr std::string_view EventName = "AdWatched";
  bool Success = false;
  std::string ReasonForAd;
  std::optional<analytics::AdMediationInformation> AdMediationInformation{};
  foundation::Dictionary<std::string, double> Context{};
  static void Fields(auto& record, auto&& field) {
    field("Success", record.Success);
    field("ReasonForAd", record.ReasonForAd);
    field("AdMediationInformation", record.AdMediationInformation);
    field("Context", record.Context);
  }
};

// The game ended while a film was on. The device keeps this record meanwhile.
struct AdCrashPayload {
  static constexpr std::string_view EventName = "AdCrash";
  std::string AdUnitIdentifier, NetworkName, Placement, CreativeIdentifier;
  double Revenue = 0;
  static void Fields(auto& record, auto&& field) {
    field("AdUnitIdentifier", record.AdUnitIdentifier);
    field("NetworkName", record.NetworkName);
    field("Placement", record.Placement);
    field("CreativeIdentifier", record.CreativeIdentifier);
    field("Revenue", record.Revenue);
  }
};

// Something was bought for real money.
struct IapPurchaseSucceededPayload {
  static constexpr std::string_view EventName = "IapPurchaseSucceeded";
  std::string Type, ItemStoreId, TransactionId;
  double LocalPrice = 0;
  std::string CurrencyCode;
  std::optional<int> OfferId{};
  std::optional<std::string> OfferName{};
  std::optional<foundation::Dictionary<std::string, int>> Content{};
  std::optional<std::string> BrenwickOfferId{};
  std::optional<int> BrenwickOfferVersion{};
  std::optional<std::string> ReceiptRaw{};
  static void Fields(auto& record, auto&& field) {
    field("Type", record.Type);
    field("ItemStoreId", record.ItemStoreId);
    field("TransactionId", record.TransactionId);
    field("LocalPrice", record.LocalPrice);
    field("CurrencyCode", record.CurrencyCode);
    field("OfferId", record.OfferId);
    field("OfferName", record.OfferName);
    field("Content", record.Content);
    field("BrenwickOfferId", record.BrenwickOfferId);
    field("BrenwickOfferVersion", record.BrenwickOfferVersion);
    field("ReceiptRaw", record.ReceiptRaw);
  }
};

}  // namespace analytics
