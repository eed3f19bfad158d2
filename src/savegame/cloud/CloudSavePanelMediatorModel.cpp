#include "savegame/cloud/CloudSavePanelMediatorModel.h"

#include "foundation/ErrorAs.h"
#include "savegame/cloud/CloudSavePanel.h"

namespace savegame {

void CloudSavePanelMediatorModel::Open() {
  analytics_.LogUiInteractionEvent("OpenCloudSaveButton", "Settings", {});
  openPanel_.OpenPanel<CloudSaveMasterPanelView>();
  StartCloudSaveProgress();
}

void CloudSavePanelMediatorModel::StartCloudSaveProgress() {
  Run(&CloudSaveStatusModel::InitializeCloudSave, [this] { OnCloudSaveProcessed(); });
}

void CloudSavePanelMediatorModel::ConfirmLocalSave() {
  Run(&CloudSaveStatusModel::TakeLocal, [this] { StartCloudSaveProgress(); });
}

// Taking the copy restarts the game, which also ends the panel.
void CloudSavePanelMediatorModel::ConfirmCloudSave() {
  Run(&CloudSaveStatusModel::TakeRemote, [] {});
}

void CloudSavePanelMediatorModel::ConnectDevicePlatform() {
  if (!Begin()) return;
  phone_.Authenticate(false).Then(
      action_, [this] { StartCloudSaveProgress(); },
      [this](const std::exception_ptr&) { HandleError(CloudSaveError::NoDevicePlatformAuth); });
}

void CloudSavePanelMediatorModel::Run(Work work, std::function<void()> onDone) {
  if (!Begin()) return;
  (model_.*work)(action_).Then(
      action_,
      [this, onDone = std::move(onDone)] {
        action_.Reset();
        onDone();
      },
      [this](const std::exception_ptr& error) { OnError(error); });
}

// Returns false without a connection, after showing that to the player.
bool CloudSavePanelMediatorModel::Begin() {
  action_.Reset();
  if (!connection_.IsConnected().Value()) {
    HandleError(CloudSaveError::NoInternet);
    return false;
  }
  indicator_.Show(action_);
  connection_.IsConnected().Skip(1).Subscribe(action_, [this] { HandleError(CloudSaveError::NoInternet); });
  return true;
}

void CloudSavePanelMediatorModel::GiveUp() {
  action_.Reset();
  selected_.Set(CloudSavePanelStatus::None);
}

void CloudSavePanelMediatorModel::OnCloudSaveProcessed() {
  if (model_.Status() == CloudSaveStatus::Conflict) return selected_.ForceSet(CloudSavePanelStatus::Conflict);
  if (model_.Status() == CloudSaveStatus::Synced) return selected_.ForceSet(CloudSavePanelStatus::Synchronized);
  HandleError(CloudSaveError::Unknown);
}

void CloudSavePanelMediatorModel::OnError(const std::exception_ptr& error) {
  const auto known = foundation::ErrorAs<CloudSaveSyncException>(error);
  if (!known) logger_.Error(error, "[Savegame] [CloudSave] The panel doesn't know this error");
  HandleError(known ? known->Error : CloudSaveError::Unknown);
}

void CloudSavePanelMediatorModel::HandleError(CloudSaveError error) {
  action_.Reset();
  error_ = error;
  selected_.ForceSet(error == CloudSaveError::NoInternet             ? CloudSavePanelStatus::NoInternet
                     : error == CloudSaveError::NoDevicePlatformAuth ? CloudSavePanelStatus::GooglePlay
                     : error == CloudSaveError::ClientIncompatible   ? CloudSavePanelStatus::Update
                                                                     : CloudSavePanelStatus::GenericError);
}

bool CloudSavePanelMediatorModel::IsCopyUnreadable() const {
  return error_ == CloudSaveError::RemoteSavegameInvalid || error_ == CloudSaveError::RemoteSavegameMetaDataInvalid;
}

void CloudSavePanelMediatorModel::ForceStatus(CloudSaveStatus status) {
  action_.Reset();
  model_.SetStatus(status);
  openPanel_.OpenPanel<CloudSaveMasterPanelView>();
  OnCloudSaveProcessed();
}

void CloudSavePanelMediatorModel::ForceError(CloudSaveError error) {
  openPanel_.OpenPanel<CloudSaveMasterPanelView>();
  HandleError(error);
}

}  // namespace savegame
