#include "foundation/Promise.h"

#include <cstdio>

#include "foundation/Logger.h"

namespace foundation {

PromiseException::PromiseException(const std::exception_ptr& reason) : std::runtime_error(ErrorMessage(reason)) {}

void detail::ReportRefusedSettlement([[maybe_unused]] const char* wanted, [[maybe_unused]] const char* already) {
#ifndef NDEBUG
  std::fprintf(stderr, "Tried to %s an already %s promise.\n", wanted, already);
#endif
}

}  // namespace foundation
