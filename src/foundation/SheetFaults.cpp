#include "foundation/SheetFaults.h"

#include <fmt/format.h>

#include <stdexcept>

namespace foundation {

void SheetFaults::Throw() const {
  if (!faults_.empty()) throw std::runtime_error(fmt::format("{}", fmt::join(faults_, "\n")));
}

}  // namespace foundation
