#include "foundation/Find.h"

#include <fmt/args.h>

#include <stdexcept>

namespace foundation::detail {

void ThrowNotFound(std::string_view message, std::initializer_list<std::string> values) {
  fmt::dynamic_format_arg_store<fmt::format_context> arguments;
  for (const std::string& value : values) arguments.push_back(value);
  throw std::out_of_range(fmt::vformat(message, arguments));
}

}  // namespace foundation::detail
