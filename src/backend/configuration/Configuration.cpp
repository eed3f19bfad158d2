#include "backend/configuration/Configuration.h"

#include "foundation/Instant.h"
#include "foundation/json/RecordJson.h"

namespace backend {

using foundation::DateTime;
using foundation::Json;
using foundation::RecordError;
using foundation::SerializableDateTime;

ConfigurationChangesDto ReadItems(const Json& list) {
  if (!list.is_array()) throw RecordError("The list of items is missing");
  ConfigurationChangesDto changes;
  changes.Items.reserve(list.size());
  for (const Json& item : list) {
    const auto read = std::make_shared<ConfigurationDto>();
    try {
      foundation::FromJson(item, *read);
      changes.Items.push_back(read);
    } catch (const RecordError&) {
      changes.Faults.push_back(std::current_exception());
      changes.FaultyIds.push_back(read->Id);
    }
  }
  return changes;
}

ConfigurationChangesDto ReadAnswer(std::string_view text) {
  const Json answer = foundation::ParseJson(text);
  if (!answer.is_object()) throw RecordError("The answer is no object");
  const auto items = answer.find("items");
  ConfigurationChangesDto changes = ReadItems(items == answer.end() ? Json() : *items);
  const auto time = answer.find("newLastSyncTime");
  if (time != answer.end() && !time->is_null()) {
    changes.NewLastSyncTime = time->is_string() ? foundation::ParseInstant(time->get_ref<const std::string&>()) : std::nullopt;
    if (!changes.NewLastSyncTime) throw RecordError("The answer's time can't be read");
  }
  return changes;
}

}  // namespace backend
