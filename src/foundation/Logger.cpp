#include "foundation/Logger.h"

#include <cstdio>

namespace foundation {

void Logger::Log(LogLevel level, std::string_view message, const std::exception_ptr& error) {
  constexpr const char* prefixes[] = {"", "", "", "Warning: ", "Error: ", "[FATAL] "};
  fmt::print(stderr, "{}{}{}{}\n", prefixes[static_cast<int>(level)], message, error ? ": " : "", error ? ErrorMessage(error) : "");
  for (ILogProvider* provider : providers_) provider->Log(level, message, error);
}

std::string ErrorMessage(const std::exception_ptr& error) {
  if (!error) return "no error";
  try {
    std::rethrow_exception(error);
  } catch (const std::exception& known) {
    return known.what();
  } catch (...) {
    return "unknown error";
  }
}

}  // namespace foundation
