#pragma once

#include "engine/ui/Element.h"
#include "foundation/EnumNames.h"

namespace emergencies {

// Shows one of several parts of a template. Each part is named after a value of the enumeration.
template <class Enum>
void ShowOne(engine::Element& element, Enum value) {
  for (const Enum each : foundation::EnumValues<Enum>()) element.Get(foundation::EnumName(each)).SetVisible(each == value);
}

}  // namespace emergencies
