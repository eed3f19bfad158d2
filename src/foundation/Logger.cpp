#include "foundation/Logger.h"

#include <cstdio>
#include <vector>

#include "foundation/Observer.h"

namespace foundation {
namespace {

std::vector<ILogger*>& Loggers() {
  static std::vector<ILogger*> loggers;
  return loggers;
}

}  // namespace

ILogger::ILogger() { Loggers().push_back(this); }
ILogger::~ILogger() { std::erase(Loggers(), this); }
ILogger* ILogger::Newest() { return Loggers().empty() ? nullptr : Loggers().back(); }

void detail::LogSubscriberError() {
  const std::exception_ptr error = std::current_exception();
  if (ILogger* logger = ILogger::Newest())
    logger->Error(error, "A subscriber failed");
  else
    fmt::print(stderr, "A subscriber failed: {}\n", ErrorMessage(error));
}

void Logger::Log(LogLevel level, std::string_view message, const std::exception_ptr& error) {
  constexpr const char* prefixes[] = {"", "", "", "Warning: ", "Error: ", "[FATAL] "};
  const std::string line =
      fmt::format("{}{}{}{}\n", prefixes[static_cast<int>(level)], message, error ? ": " : "", error ? ErrorMessage(error) : "");
  std::fputs(line.c_str(), stderr);  // without complaint when the terminal has been closed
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
