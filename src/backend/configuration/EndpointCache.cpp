#include "backend/configuration/EndpointCache.h"

#include <set>

#include "backend/configuration/VersionRange.h"
#include "engine/base/Files.h"
#include "foundation/json/RecordJson.h"

namespace backend {
namespace {

namespace fs = std::filesystem;
using foundation::Json;

constexpr const char* DataFile = "data.json";
constexpr const char* TimeFile = "lastSyncTime.txt";

}  // namespace

EndpointCache::EndpointCache(const engine::DataFolder& folder, const app::IBuildInfoProvider& build, foundation::IDispatcher& dispatcher,
                             foundation::ILogger& logger, foundation::IDisposer& disposer)
    : folder_(FolderIn(folder) / "events"), build_(build), logger_(logger), disposer_(disposer), worker_(dispatcher, logger) {
  Load();
}

// Only a whole list may be brought up to date: whatever is missing in it would stay away for good.
void EndpointCache::Load() {
  try {
    const auto data = engine::ReadFile(folder_ / DataFile);
    if (!data) return;
    const ConfigurationChangesDto cached = ReadItems(foundation::ParseJson(*data));
    for (const Configuration& item : cached.Items) Set(item);
    if (!cached.Faults.empty()) std::rethrow_exception(cached.Faults.front());
    if (const auto time = engine::ReadFile(folder_ / TimeFile))
      lastSyncTime_ = ParseInstant(foundation::ParseJson(*time).get<std::string>());
  } catch (const std::exception&) {
    logger_.Error(std::current_exception(), "Unable to read the cached events");
  }
}

foundation::Promise<ConfigurationChangesDto> EndpointCache::Read(std::string answer) {
  return worker_.Run([answer = std::move(answer)] { return ReadAnswer(answer); });
}

void EndpointCache::Modify(const ConfigurationChangesDto& changes) {
  const bool isFull = !lastSyncTime_;
  std::set<std::string> seen(changes.FaultyIds.begin(), changes.FaultyIds.end());  // what is known of them stays
  for (const std::exception_ptr& fault : changes.Faults) logger_.Error(fault, "Got a Configuration that can't be read");
  std::vector<Configuration> deletions, updates, additions;
  for (const Configuration& item : changes.Items) {
    if (item->Id.empty() || !seen.insert(item->Id).second) {
      logger_.Error("Got Configurations with non-unique Id: {}", item->Id);
      continue;
    }
    const auto known = data_.find(item->Id);
    if (!item->DeletedAt.is_null())
      deletions.push_back(item);
    else if (known == data_.end())
      additions.push_back(item);
    else if (known->second->Version != item->Version)
      updates.push_back(item);
  }

  if (isFull) {
    std::vector<std::string> stale;
    for (const auto& [id, item] : data_)
      if (!seen.contains(id)) stale.push_back(id);
    for (const std::string& id : stale) Remove(id);
  }
  for (const Configuration& item : deletions) Remove(item->Id);
  for (const Configuration& item : updates) Set(item);
  for (const Configuration& item : additions) Set(item);
  lastSyncTime_ = changes.NewLastSyncTime;
  Save(isFull || !seen.empty());
}

void EndpointCache::MarkAsOutdated() {
  lastSyncTime_.reset();
  Save(false);
}

// The time comes last: without it, or with an older one, the next answer mends everything.
void EndpointCache::Save(bool withItems) {
  std::optional<std::vector<Configuration>> items;
  if (withItems) {
    items.emplace();
    for (const auto& [id, item] : data_) items->push_back(item);
  }
  worker_
      .Run([folder = folder_, items = std::move(items), time = lastSyncTime_] {
        fs::create_directories(folder);
        const fs::path versionFile = folder.parent_path() / "apiVersion.txt";
        if (!fs::exists(versionFile)) engine::WriteFile(versionFile, foundation::ToText(Json(ApiVersion)));
        if (items) {
          Json::array_t list;
          for (const Configuration& item : *items) list.push_back(foundation::ToJson(*item));
          engine::WriteFile(folder / DataFile, foundation::ToText(list));
        }
        if (time)
          engine::WriteFile(folder / TimeFile, foundation::ToText(Json(ToRoundTripText(*time))));
        else
          fs::remove(folder / TimeFile);
      })
      .Handle(disposer_, [this](const std::exception_ptr& error) { logger_.Error(error, "Unable to write the cached events"); });
}

void EndpointCache::Set(const Configuration& item) {
  data_[item->Id] = item;
  if (IsIncluded(*item))
    configurations_.Set(item->Id, item);
  else
    configurations_.Remove(item->Id);
}

void EndpointCache::Remove(const std::string& id) {
  data_.erase(id);
  configurations_.Remove(id);
}

bool EndpointCache::IsIncluded(const ConfigurationDto& item) const {
  const auto version = ParseVersion(build_.Version());
  if (!version) logger_.Error("Unable to Parse Version '{}'", build_.Version());
  if (!version) return false;
  const auto isInRange = IsInRange(*version, item.ClientVersionRange);
  if (!isInRange) logger_.Error("Unable to Parse Range '{}'", item.ClientVersionRange);
  return isInRange.value_or(false);
}

}  // namespace backend
