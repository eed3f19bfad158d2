#include "backend/home/HomeCalendar.h"

#include "backend/configuration/Configuration.h"
#include "foundation/json/RecordJson.h"

namespace backend {

using foundation::Json;
using foundation::ToJson;

// Always everything, and no time for the next request: there is so little of it.
std::vector<HomeRoute> HomeCalendar::Routes() {
  return {{"GET", "/api/client/v1/games/*/players/*/events", [this](const HomeRequest&) {
             Json::array_t items;
             for (const EventFullDto& event : calendar_.GetEvents(clock_.UtcNow()))
               items.push_back(ToJson(ConfigurationDto{event.ServerId, event.Version, "*", {}, ToJson(event.Event)}));
             return engine::HttpResponse{.Status = 200, .Body = foundation::ToText({{"items", std::move(items)}})};
           }}};
}

}  // namespace backend
