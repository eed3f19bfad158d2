#include "foundation/Find.h"

#include <fmt/format.h>

#include <stdexcept>

namespace foundation::detail {

void ThrowNotFound(std::string_view message, const std::string& key) { throw std::out_of_range(fmt::format(fmt::runtime(message), key)); }

}  // namespace foundation::detail
