// Keeps the savegame's copy in the cloud fresh, and never replaces what another device has put there. When the copy isn't what this
// device left there, nothing more goes up until the player has chosen one of the two.
#pragma once

#include <functional>

#include "backend/AccountInterfaces.h"
#include "foundation/Dispatcher.h"
#include "foundation/ReactiveProperty.h"
#include "foundation/Ref.h"
#include "platform/Interfaces.h"
#include "savegame/cloud/CloudSaveErrors.h"
#include "savegame/cloud/SavegameMetaData.h"

namespace savegame {

enum class CloudSaveConflictState {
  Unverified,  // somebody may have changed the copy: it is compared before the next upload
  Cleared,
  Conflict
};

class CloudSaveSaver final : public foundation::Implements<ISavegameSaver> {
 public:
  CloudSaveSaver(PellorySavegameService& service, CloudSaveStateStorage& state, ISavegameFileWriter& writer,
                 platform::IDeviceIdProvider& device, const backend::IDunmereInstallationService& installation,
                 foundation::IDispatcher& dispatcher, foundation::ILogger& logger, foundation::IDisposer& disposer);

  foundation::Ticks DueTime() const override { return Interval(); }
  foundation::Ticks Interval() const override { return std::chrono::minutes(2); }
  void Save(const SavegameSnapshot& savegame) override;

  const foundation::ReactiveProperty<bool>& HasConflict() const { return hasConflict_; }
  foundation::Promise<> Upload(const SavegameSnapshot& savegame);
  // The player keeps the game of this device: it replaces the copy, whatever that is. Waits for the upload that is under way, and is
  // given up with its owner.
  foundation::Promise<> ForceUpload(foundation::IDisposer& owner, const SavegameSnapshot& savegame);

  // For whoever compares the two himself. Until the owner ends, no upload changes anything: what is under way is given up.
  void HoldUploads(foundation::IDisposer& owner);
  void SetConflict(bool isConflict);
  // If the last upload arrived but its answer didn't, this device now knows the version of the copy after all.
  bool TryResynchronizeCloudSaveVersion(const CloudSaveMetaDataDto& copy);
  // This device goes on with the copy of that version.
  void SetCloudSaveVersion(int version);

 private:
  using Work = std::function<foundation::Promise<>(foundation::IDisposer& upload)>;
  foundation::Disposer& BeginUpload(foundation::IDisposer& owner);
  foundation::Promise<> RunUpload(foundation::IDisposer& owner, const Work& work);
  foundation::Promise<> Send(foundation::IDisposer& upload, const SavegameSnapshot& savegame, bool replacesAny);
  bool Differs(const Savegame& savegame, const CloudSaveHeadDto& head) const;
  bool IsStoredVersionCorrectable(const CloudSaveMetaDataDto& copy) const;
  void GiveUpUpload();

  PellorySavegameService& service_;
  CloudSaveStateStorage& state_;
  ISavegameFileWriter& writer_;
  platform::IDeviceIdProvider& device_;
  const backend::IDunmereInstallationService& installation_;
  foundation::ILogger& logger_;
  foundation::IDisposer& disposer_;
  foundation::ReactiveProperty<CloudSaveConflictState> conflictState_{CloudSaveConflictState::Unverified};
  foundation::ReactiveProperty<bool> hasConflict_;
  foundation::ReactiveProperty<bool> isUploading_{false};
  foundation::Ref<foundation::Disposer> upload_;  // the one under way
  bool isPausing_ = false, isQuitting_ = false;
};

}  // namespace savegame
