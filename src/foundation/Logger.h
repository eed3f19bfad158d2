// The game's log.
//
//   logger.Error("Could not find config for captain with id {}", id);
//   logger.Guard("A timer", [&] { timer.action(); });  // "A timer failed: ..."
#pragma once

#include <fmt/core.h>

#include <exception>
#include <string>
#include <string_view>

#include "foundation/ContextParts.h"

namespace foundation {

enum class LogLevel { Trace = 0, Debug = 1, Information = 2, Warning = 3, Error = 4, Critical = 5, None = 6 };

class ILogger {
 public:
  ILogger();
  ILogger(const ILogger&) = delete;
  ILogger& operator=(const ILogger&) = delete;
  virtual ~ILogger();
  // The latest logger, or null. For streams: they have no logger of their own, but must log the errors of their subscribers.
  static ILogger* Newest();

  virtual bool IsEnabled(LogLevel level) const = 0;
  // The error may be null.
  virtual void Log(LogLevel level, std::string_view message, const std::exception_ptr& error) = 0;

  template <class... A>
  void Trace(fmt::format_string<A...> message, A&&... values) {
    Write(LogLevel::Trace, nullptr, message, fmt::make_format_args(values...));
  }
  template <class... A>
  void Debug(fmt::format_string<A...> message, A&&... values) {
    Write(LogLevel::Debug, nullptr, message, fmt::make_format_args(values...));
  }
  template <class... A>
  void Info(fmt::format_string<A...> message, A&&... values) {
    Write(LogLevel::Information, nullptr, message, fmt::make_format_args(values...));
  }
  template <class... A>
  void Warning(fmt::format_string<A...> message, A&&... values) {
    Write(LogLevel::Warning, nullptr, message, fmt::make_format_args(values...));
  }
  template <class... A>
  void Error(fmt::format_string<A...> message, A&&... values) {
    Write(LogLevel::Error, nullptr, message, fmt::make_format_args(values...));
  }
  template <class... A>
  void Error(const std::exception_ptr& error, fmt::format_string<A...> message, A&&... values) {
    Write(LogLevel::Error, error, message, fmt::make_format_args(values...));
  }
  template <class... A>
  void Critical(fmt::format_string<A...> message, A&&... values) {
    Write(LogLevel::Critical, nullptr, message, fmt::make_format_args(values...));
  }

  // Runs a callback and logs its exception, so that the caller can go on with the next callback.
  template <class F>
  void Guard(std::string_view what, F&& callback) {
    try {
      callback();
    } catch (...) {
      Error(std::current_exception(), "{} failed", what);
    }
  }

 private:
  void Write(LogLevel level, const std::exception_ptr& error, fmt::string_view message, fmt::format_args values) {
    if (IsEnabled(level)) Log(level, fmt::vformat(message, values), error);
  }
};

// Another target for messages, beside the console.
class ILogProvider {
 public:
  virtual ~ILogProvider() = default;
  virtual void Log(LogLevel level, std::string_view message, const std::exception_ptr& error) = 0;
};

// Writes to the console and to the providers, from the given level on.
class Logger final : public Implements<ILogger> {
 public:
  Logger(LogLevel lowest, All<ILogProvider> providers);
  bool IsEnabled(LogLevel level) const override { return level >= lowest_ && level != LogLevel::None; }
  void Log(LogLevel level, std::string_view message, const std::exception_ptr& error) override;
  // Colours the keywords. On by default if the log goes to a terminal.
  void SetUseColorize(bool value) { useColorize_ = value; }

 private:
  const LogLevel lowest_;
  const All<ILogProvider> providers_;
  bool useColorize_;
};

// Colours keywords for terminals, so that related messages are easy to find. Long messages stay unchanged.
std::string Colorize(std::string logMessage);

// Players' builds log only errors.
#ifdef NDEBUG
constexpr LogLevel LowestLogLevel = LogLevel::Error;
#else
constexpr LogLevel LowestLogLevel = LogLevel::Debug;
#endif

std::string ErrorMessage(const std::exception_ptr& error);

}  // namespace foundation
