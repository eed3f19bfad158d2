// Uploads the savegame regularly, but never replaces a copy from another device. If it finds one, uploads stop until the player has chosen
// one of the two games.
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
  Unverified,  // another device may have changed the copy: compared before the next upload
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
  // Replaces any copy with the game of this device, which the player has chosen. Waits for a running upload. Cancelled with its owner.
  foundation::Promise<> ForceUpload(foundation::IDisposer& owner, const SavegameSnapshot& savegame);

  // Cancels the running upload and blocks new ones until the owner ends, so that the copy can be compared.
  void HoldUploads(foundation::IDisposer& owner);
  void SetConflict(bool isConflict);
  // Corrects the stored version if the last upload arrived, but its response was lost. Returns whether it did.
  bool TryResynchronizeCloudSaveVersion(const CloudSaveMetaDataDto& copy);
  // This device now continues with the copy of this version.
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
  foundation::Ref<foundation::Disposer> upload_;  // the running one
  bool isPausing_ = false, isQuitting_ = false;
};

}  // namespace savegame
