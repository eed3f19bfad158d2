#include "savegame/cloud/CloudSavePayloads.h"

#include "analytics/HealthTypes.h"
#include "foundation/json/RecordJson.h"

namespace savegame {

using foundation::Json;

std::string SavegameVersionDesyncPayload::ToJson() const {
  return foundation::ToText({{"TotalStarted", TotalStarted},
                             {"TotalEnded", TotalEnded},
                             {"LastFailureLog", LastFailureLog},
                             {"PelloryVersion", Version},
                             {"CloudSaveVersion", Version},
                             {"CloudSaveDataEventsVersion", Version}});
}

std::string CloudSaveSyncPayload::ToJson() const {
  const Json context = {{"Type", static_cast<int>(Decision)},
                        {"CreatedOn", foundation::ToText(Kept.Dto.CreatedAt)},
                        {"LastModified", foundation::ToText(Kept.Dto.UpdatedAt)},
                        {"TotalPlayTimeSeconds", Kept.PlayTimeSeconds()}};
  return foundation::ToText({{"Succeeded", Succeeded}, {"Context", context}});
}

std::shared_ptr<const analytics::IDataPlatformPayload> CreateConflictAlert(const CloudSaveConflict& conflict) {
  Json context = conflict.Context;
  context["ConflictId"] = conflict.ConflictId;
  return std::make_shared<analytics::TechnicalHealthAlertPayload>("CloudSaveConflict", foundation::ToText(context));
}

std::shared_ptr<const analytics::IDataPlatformPayload> CreateSyncErrorAlert(CloudSaveError error) {
  return std::make_shared<analytics::TechnicalHealthAlertPayload>("CloudSaveSyncError", foundation::ToText({{"ErrorId", NameOf(error)}}));
}

}  // namespace savegame
