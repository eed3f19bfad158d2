// The name of a type as written in the code, for messages.
#pragma once

#include <string>
#include <typeinfo>

namespace foundation {

std::string TypeName(const std::type_info& type);

}  // namespace foundation
