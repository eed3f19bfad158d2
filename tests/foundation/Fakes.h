// Stand-ins for what the world outside would provide.
#pragma once

#include <string>
#include <vector>

#include "foundation/Logger.h"

namespace foundation {

// Keeps every message, with its error behind a colon.
struct FakeLogger final : ILogger {
  bool IsEnabled(LogLevel) const override { return true; }
  void Log(LogLevel, std::string_view message, const std::exception_ptr& error) override {
    Messages.push_back(std::string(message) + (error ? ": " + ErrorMessage(error) : ""));
  }
  std::vector<std::string> Messages;
};

}  // namespace foundation
