#include "foundation/Promise.h"

#include <cstdio>

#include "foundation/Logger.h"

namespace foundation {

PromiseException::PromiseException(const std::exception_ptr& reason) : std::runtime_error(ErrorMessage(reason)) {}

// Also in players' builds: it is the only trace of a response that came after the time-out.
void detail::ReportRefusedSettlement(const char* wanted, const char* already) {
  std::fprintf(stderr, "Tried to %s an already %s promise.\n", wanted, already);
}

}  // namespace foundation
