// What this device remembers of the savegame's copy in the cloud.
#pragma once

#include "engine/program/PreferenceStore.h"
#include "savegame/CloudInterfaces.h"

namespace savegame {

// Stands in analytics and beside what is stored. Raise it when the way in which copies are made changes.
constexpr const char* CloudSavePackageVersion = "1.0.0";

class CloudSaveStateStorage final {
 public:
  explicit CloudSaveStateStorage(engine::PreferenceStore& preferences) : preferences_(preferences) {}

  int GetCloudSaveVersion() const { return preferences_.Get(CloudSaveKeys::Version, 0); }
  void StoreCloudSaveVersion(int version) {
    preferences_.Set(CloudSaveKeys::Version, version);
    preferences_.Set("VelmoraGames.Pellory.UpdatedAtVersion", std::string(CloudSavePackageVersion));
    preferences_.Save();
  }
  // An upload has begun whose success nobody has seen yet.
  bool GetIsRequestPending() const { return preferences_.Get(CloudSaveKeys::IsRequestPending, 0) != 0; }
  void StoreIsRequestPending(bool isPending) {
    preferences_.Set(CloudSaveKeys::IsRequestPending, isPending ? 1 : 0);
    preferences_.Save();
  }
  void Reset() { StoreCloudSaveVersion(0); }

 private:
  engine::PreferenceStore& preferences_;
};

}  // namespace savegame
