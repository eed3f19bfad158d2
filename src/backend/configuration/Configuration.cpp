#include "backend/configuration/Configuration.h"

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
    changes.NewLastSyncTime = time->is_string() ? ParseInstant(time->get_ref<const std::string&>()) : std::nullopt;
    if (!changes.NewLastSyncTime) throw RecordError("The answer's time can't be read");
  }
  return changes;
}

std::string ToRoundTripText(DateTime time) {
  constexpr std::size_t withoutFraction = 19, whole = 27;
  std::string text = ToText(SerializableDateTime(time, false));
  if (text.size() == withoutFraction) text += '.';
  text.resize(whole, '0');
  return text + 'Z';
}

std::optional<DateTime> ParseInstant(std::string_view text) {
  constexpr std::string_view form = "+00:00";
  foundation::Ticks offset{0};
  if (text.size() > form.size()) {
    const std::string_view zone = text.substr(text.size() - form.size());
    if ((zone[0] == '+' || zone[0] == '-') && zone[3] == ':') {
      // The same digits as a time of day.
      const auto ahead = foundation::ParseDateTime("0001-01-01T" + std::string(zone.substr(1)) + ":00");
      if (!ahead) return std::nullopt;
      offset = ahead->Time().time_since_epoch() * (zone[0] == '+' ? 1 : -1);
      text.remove_suffix(form.size());
    }
  }
  const auto time = foundation::ParseDateTime(text);
  if (!time) return std::nullopt;
  return time->Time() - offset;
}

}  // namespace backend
