// Developer options for the server time.
#pragma once

#include "backend/Interfaces.h"
#include "debug/Interfaces.h"
#include "foundation/Context.h"
#include "foundation/Logger.h"
#include "foundation/ReactiveProperty.h"
#include "foundation/SerializableTime.h"

namespace backend {

class ServerTimeOptions final : public foundation::Implements<debug::IOptions> {
 public:
  ServerTimeOptions(const IServerTimeProvider& time, ICheatServerTimeUpdater& updater, foundation::ILogger& logger)
      : time_(time), updater_(updater), logger_(logger) {}

  std::vector<debug::Option> Options() override {
    constexpr const char* category = "ServerTime";
    const auto read = [this] {
      return foundation::ToText(foundation::SerializableDateTime(std::chrono::floor<std::chrono::seconds>(time_.NowUtc().Value()), false));
    };
    const auto write = [this](const std::string& text) {
      const auto time = foundation::ParseDateTime(text);
      time ? updater_.SetNow(time->Time()) : logger_.Error("Unable to parse DateTime: {}", text);
    };
    return {
        {category, "Verbose server time logging",
         debug::Toggle{[this] { return updater_.VerboseLogging(); }, [this](bool on) { updater_.SetVerboseLogging(on); }}},
        {category, "Block server connection",
         debug::Toggle{[this] { return updater_.BlockServerConnection(); }, [this](bool on) { updater_.SetBlockServerConnection(on); }}},
        {category, "Server time", debug::Text{read, write}},  // setting it also blocks the connection
    };
  }

 private:
  const IServerTimeProvider& time_;
  ICheatServerTimeUpdater& updater_;
  foundation::ILogger& logger_;
};

}  // namespace backend
