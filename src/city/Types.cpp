#include "city/Types.h"

#include "foundation/EnumNames.h"

namespace city {

std::string ToString(CityId cityId) {
  const std::string_view name = foundation::EnumName(cityId);
  return name.empty() ? std::to_string(static_cast<int>(cityId)) : std::string(name);
}

}  // namespace city
