// The name of a type as a programmer writes it, for messages.
#pragma once

#include <string>
#include <typeinfo>

namespace foundation {

std::string TypeName(const std::type_info& type);

}  // namespace foundation
