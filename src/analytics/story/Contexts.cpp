#include "analytics/story/Contexts.h"

#include "foundation/EnumNames.h"

namespace analytics {

SourceContext Join(SourceContext first, const SourceContext& others) {
  for (const auto& [name, value] : others) first[name] = value;
  return first;
}

SourceContext CreateFireStationSourceContext(const SourceContext& city, int fireStationId) {
  return Join({{"FireStationId", std::to_string(fireStationId)}}, city);
}

SourceContext CreateAreaSourceContext(const SourceContext& city, const station::AreaId& area) {
  return Join({{"FireStationId", std::to_string(area.FireStationId)}, {"AreaType", std::string(foundation::EnumName(area.AreaType))}},
              city);
}

}  // namespace analytics
