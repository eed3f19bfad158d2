// Where something happened: texts under names, the narrowest place first.
#pragma once

#include <string>

#include "analytics/Types.h"
#include "station/Types.h"

namespace analytics {

// The first ones, then whatever the others add.
SourceContext Join(SourceContext first, const SourceContext& others);
SourceContext CreateFireStationSourceContext(const SourceContext& city, int fireStationId);
SourceContext CreateAreaSourceContext(const SourceContext& city, const station::AreaId& area);

}  // namespace analytics
