#pragma once

#include "analytics/Types.h"
#include "foundation/json/JsonText.h"

namespace analytics {

// Reads a server's answer, in which every value may as well be a text. Throws std::runtime_error, with the entry's name.
AbTestDataSavegame ParseAbTestConfiguration(const foundation::Json& answer);

}  // namespace analytics
