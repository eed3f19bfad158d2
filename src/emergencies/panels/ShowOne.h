#pragma once

#include "engine/ui/Element.h"
#include "foundation/EnumNames.h"

namespace emergencies {

// Templates have a part for each value of an enumeration, called like it. Shows that of this value.
template <class Enum>
void ShowOne(engine::Element& element, Enum value) {
  for (const Enum each : foundation::EnumValues<Enum>()) element.Get(foundation::EnumName(each)).SetVisible(each == value);
}

}  // namespace emergencies
