#include "savegame/cloud/VersionDesyncTracker.h"

#include <fmt/format.h>

#include "foundation/json/RecordJson.h"
#include "savegame/cloud/CloudSavePayloads.h"

namespace savegame {
namespace {

constexpr const char* Key = "VelmoraGames.Pellory.VersionSyncStorage";

}  // namespace

VersionDesyncTracker::VersionDesyncTracker(engine::PreferenceStore& preferences, const backend::IPackageVersionProvider& packages,
                                           reports::IDataPlatformSdk& analytics)
    : preferences_(preferences), packages_(packages), analytics_(analytics) {
  try {
    foundation::FromJson(foundation::ParseJson(preferences.Get(Key, std::string("{}"))), calls_);
  } catch (const std::exception&) {
    calls_ = {};  // the next call overwrites it
  }
  EvaluateDesyncState();
}

void VersionDesyncTracker::OnStartCall(const std::string& identifier) {
  ++calls_.TotalStartCount;
  calls_.CallPairs[identifier] = fmt::format("START_{}", calls_.TotalEndCount);
  Save();
}

void VersionDesyncTracker::OnEndCall(const std::string& identifier) {
  ++calls_.TotalEndCount;
  const bool hasBegun = calls_.CallPairs.contains(identifier);
  calls_.CallPairs[hasBegun ? identifier : fmt::format("END_{}", calls_.TotalStartCount)] = identifier;
  EvaluateDesyncState();
}

// A call without its start or end stays stored, and is reported again after each later call.
void VersionDesyncTracker::EvaluateDesyncState() {
  foundation::Dictionary<std::string, std::string> unmatched;
  std::string last;
  for (const auto& [key, value] : calls_.CallPairs) {
    if (key == value) continue;
    unmatched[key] = value;
    last = fmt::format("KEY: {} | VAL: {}", key, value);
  }
  if (!unmatched.empty())
    analytics_.Publish(std::make_shared<SavegameVersionDesyncPayload>(calls_.TotalStartCount, calls_.TotalEndCount, last, packages_));
  calls_.CallPairs = std::move(unmatched);
  Save();
}

void VersionDesyncTracker::Save() { preferences_.Set(Key, foundation::ToText(foundation::ToJson(calls_))); }

}  // namespace savegame
