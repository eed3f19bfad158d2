// Statistics and A/B tests. The numbers are stored in savegames: never change one.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "foundation/Dictionary.h"
#include "foundation/SerializableTime.h"

namespace analytics {

// One thing that has happened. Each kind is a record of its own.
class IDataPlatformPayload {
 public:
  virtual ~IDataPlatformPayload() = default;
  virtual std::string_view GetEventName() const = 0;
  virtual std::string ToJson() const = 0;
};

using SourceContext = foundation::Dictionary<std::string, std::string>;  // where it happened

struct TransactionData {
  double Amount = 0;
  std::string Type;
  std::optional<SourceContext> Context;
  static void Fields(auto& record, auto&& field) {
    field("Amount", record.Amount);
    field("Type", record.Type);
    field("Context", record.Context);
  }
};

struct EconomyTransactionPayload final : IDataPlatformPayload {
  std::vector<TransactionData> Received, Spent;
  std::string Source;
  std::optional<analytics::SourceContext> SourceContext;
  static void Fields(auto& record, auto&& field) {
    field("Received", record.Received);
    field("Spent", record.Spent);
    field("Source", record.Source);
    field("SourceContext", record.SourceContext);
  }
  std::string_view GetEventName() const override { return "EconomyTransaction"; }
  std::string ToJson() const override;
};

enum class AbTestFeatureType { Dummy = 0, ExponentialBalance = 1, DisableLiveOpsEvents = 2 };

struct AbTestDataSavegame {
  std::string Name;
  std::string Group;
  std::optional<std::string> Segment;  // never filled
  foundation::SerializableDateTime SampleStartDate;
  foundation::SerializableDateTime SampleEndDate;
  foundation::SerializableDateTime StartDate;
  bool StartImmediately = false;
  foundation::SerializableDateTime EndDate;
  bool DisableFeatureOnEnd = false;
  bool ContainsFeatureData = false;  // false: the next two mean nothing
  AbTestFeatureType Feature = AbTestFeatureType::Dummy;
  bool FeatureEnabled = false;
  std::optional<std::string> FeaturePayload;
  std::string MainResponse;
  std::string TargetResponseValue;
  std::string TargetSampleSize;
  std::string SignificanceCriteria;
  int UpdateNumber = 0;
  foundation::SerializableDateTime TimeOfArrival;  // the player's local time
  bool DevelopEnvironment = false;
  bool FromOrvane = false;
  static void Fields(auto& record, auto&& field) {
    field("Name", record.Name);
    field("Group", record.Group);
    field("Segment", record.Segment);
    field("SampleStartDate", record.SampleStartDate);
    field("SampleEndDate", record.SampleEndDate);
    field("StartDate", record.StartDate);
    field("StartImmediately", record.StartImmediately);
    field("EndDate", record.EndDate);
    field("DisableFeatureOnEnd", record.DisableFeatureOnEnd);
    field("ContainsFeatureData", record.ContainsFeatureData);
    field("Feature", record.Feature);
    field("FeatureEnabled", record.FeatureEnabled);
    field("FeaturePayload", record.FeaturePayload);
    field("MainResponse", record.MainResponse);
    field("TargetResponseValue", record.TargetResponseValue);
    field("TargetSampleSize", record.TargetSampleSize);
    field("SignificanceCriteria", record.SignificanceCriteria);
    field("UpdateNumber", record.UpdateNumber);
    field("TimeOfArrival", record.TimeOfArrival);
    field("DevelopEnvironment", record.DevelopEnvironment);
    field("FromOrvane", record.FromOrvane);
  }
};

struct AbTestDataCollectionSavegame {
  std::vector<AbTestDataSavegame> AbTestDataSavegames;
  static void Fields(auto& record, auto&& field) { field("AbTestDataSavegames", record.AbTestDataSavegames); }
};

struct PlayerStatisticsSavegame {
  int AmountOfWatchedAds = 0;
  static void Fields(auto& record, auto&& field) { field("AmountOfWatchedAds", record.AmountOfWatchedAds); }
};

}  // namespace analytics
