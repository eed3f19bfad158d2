#include "foundation/Logger.h"

#include <unistd.h>

#include <cstdio>
#include <regex>
#include <vector>

#include "foundation/Observer.h"

namespace foundation {
namespace {

std::vector<ILogger*>& Loggers() {
  static std::vector<ILogger*> loggers;
  return loggers;
}

struct Keyword {
  std::regex Pattern;
  const char* Colour;  // red, green and blue, as terminals take them
};

const std::vector<Keyword>& Keywords() {
  static const std::vector<Keyword> keywords = [] {
    std::vector<Keyword> all;
    for (const auto& [words, colour] :
         std::initializer_list<std::pair<const char*, const char*>>{{"true", "38;202;7"},
                                                                    {"false", "202;20;7"},
                                                                    {"DataPlatform", "225;122;20"},
                                                                    {"Ads", "20;225;225"},
                                                                    {"IAP", "218;37;164"},
                                                                    {"Savegame", "219;226;3"},
                                                                    {"Time", "63;171;91"},
                                                                    {"Cloud", "42;137;248"},
                                                                    {"Friend", "226;193;111"},
                                                                    {"Attribution|Notifications|Support", "132;31;229"},
                                                                    {"Fatal", "250;46;57"}})
      all.push_back({std::regex(fmt::format(R"(\b(?:{})\b)", words), std::regex::icase), colour});
    return all;
  }();
  return keywords;
}

}  // namespace

std::string Colorize(std::string logMessage) {
  constexpr std::size_t longest = 1000;
  if (logMessage.size() > longest) return logMessage;
  for (const Keyword& keyword : Keywords())
    logMessage = std::regex_replace(logMessage, keyword.Pattern, fmt::format("\x1b[38;2;{}m$&\x1b[39m", keyword.Colour));
  return logMessage;
}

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

Logger::Logger(LogLevel lowest, All<ILogProvider> providers)
    : lowest_(lowest), providers_(std::move(providers)), useColorize_(::isatty(STDERR_FILENO) == 1) {}

void Logger::Log(LogLevel level, std::string_view message, const std::exception_ptr& error) {
  constexpr const char* prefixes[] = {"", "", "", "Warning: ", "Error: ", "[FATAL] "};
  std::string line =
      fmt::format("{}{}{}{}\n", prefixes[static_cast<int>(level)], message, error ? ": " : "", error ? ErrorMessage(error) : "");
  if (useColorize_) line = Colorize(std::move(line));
  std::fputs(line.c_str(), stderr);  // fmt::print would throw if the terminal has been closed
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
