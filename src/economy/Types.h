// Cash, game time, offline cash and income boosts. The numbers are stored in savegames and tables: never change one.
#pragma once

#include <cstdint>
#include <list>
#include <string>
#include <string_view>
#include <vector>

#include "foundation/Dictionary.h"
#include "foundation/SerializableTime.h"

namespace city {
enum class CityId;
}

namespace economy {

// What a table states a price in. Gems are paid in cash, at a fixed rate.
enum class CurrencyType { Cash = 0, Gems = 1 };
constexpr double CashPerGem = 2000;
constexpr double InitialCash = 1000;  // of every city

struct CashSavegame {
  foundation::Dictionary<city::CityId, double> Cash;
  static void Fields(auto& record, auto&& field) { field("Cash", record.Cash); }
};

// A copy of the current city's cash for the statistics, never read back.
struct GemsSavegame {
  double Gems = 0;
  static void Fields(auto& record, auto&& field) { field("Gems", record.Gems); }
};

struct GameTimeSavegame {
  std::int64_t GameTimeTicks = 0;  // the time of day
  std::uint32_t CurrentDay = 0;
  foundation::SerializableTimestamp FirstLiveOpsSesssionDate;  // stored with three s
  static void Fields(auto& record, auto&& field) {
    field("GameTimeTicks", record.GameTimeTicks);
    field("CurrentDay", record.CurrentDay);
    field("FirstLiveOpsSesssionDate", record.FirstLiveOpsSesssionDate);
  }
};

// A damaged savegame may hold any number of seconds. None that is meant is longer.
constexpr std::int64_t LongestStoredTime = 5LL * 365 * 24 * 3600;

struct IdleSavegame {
  std::int64_t OfflineSeconds = 0;
  foundation::SerializableTimestamp LastIdleCollectedTimeStamp;
  static void Fields(auto& record, auto&& field) {
    field("OfflineSeconds", record.OfflineSeconds);
    field("LastIdleCollectedTimeStamp", record.LastIdleCollectedTimeStamp);
  }
};

struct TimedBoostSavegame {
  foundation::SerializableTimestamp StartTimestamp;
  std::int64_t ActiveTime = 0;  // seconds
  double Factor = 0;
  static void Fields(auto& record, auto&& field) {
    field("StartTimestamp", record.StartTimestamp);
    field("ActiveTime", record.ActiveTime);
    field("Factor", record.Factor);
  }
};

struct TimedBoostPoolSavegame {
  std::list<TimedBoostSavegame> TimedBoostSavegames;
  static void Fields(auto& record, auto&& field) { field("TimedBoostSavegames", record.TimedBoostSavegames); }
};

struct AdBoostSavegame {
  foundation::SerializableTimestamp StartTimestamp;
  std::int64_t ActiveTime = 0;  // seconds
  static void Fields(auto& record, auto&& field) {
    field("StartTimestamp", record.StartTimestamp);
    field("ActiveTime", record.ActiveTime);
  }
};

// Additive boosts are added to each other, and multiplicative ones too; then both sums are multiplied.
enum class BoostType { Additive = 0, Multiplicative = 1 };
enum class BoostKind { Consumable = 0, Permanent = 1, Ad = 2 };
enum class PermanentIncomeBoostType { Small = 1, Large = 2 };
enum class IdleTimeExtensionType { Small = 1, Medium = 2, Large = 3, ExtaLarge = 4 };

struct GameTimeConfig {
  static constexpr std::string_view File = "GameTimeConfig";
  float RealToGameTimeMultiplier;  // game seconds in a real one
  static void Fields(auto& record, auto&& field) { field("RealToGameTimeMultiplier", record.RealToGameTimeMultiplier); }
};

struct IdleCashConfig {
  static constexpr std::string_view File = "IdleCashConfig";
  float IdleFactor;  // the part of its profit that a city makes without its player
  int BaseMaxIdleTimeSeconds;
  int MinIdleTimeInSeconds;
  int OfflineThresholdInSeconds;  // whoever pays in a store or watches a film isn't away before
  static void Fields(auto& record, auto&& field) {
    field("IdleFactor", record.IdleFactor);
    field("BaseMaxIdleTimeSeconds", record.BaseMaxIdleTimeSeconds);
    field("MinIdleTimeInSeconds", record.MinIdleTimeInSeconds);
    field("OfflineThresholdInSeconds", record.OfflineThresholdInSeconds);
  }
};

struct AdBoostConfig {
  static constexpr std::string_view File = "AdBoostConfig";
  int BoostFactor;  // 2 makes three times the income
  int BoostSeconds;
  int MaxBoostTimeInSeconds;
  static void Fields(auto& record, auto&& field) {
    field("BoostFactor", record.BoostFactor);
    field("BoostSeconds", record.BoostSeconds);
    field("MaxBoostTimeInSeconds", record.MaxBoostTimeInSeconds);
  }
};

struct BoostSettings {
  double Factor;
  std::string Sprite;
  static void Fields(auto& record, auto&& field) {
    field("Factor", record.Factor);
    field("Sprite", record.Sprite);
  }
};

struct BoostsConfig {
  static constexpr std::string_view File = "BoostsConfig";
  std::vector<BoostSettings> Boosts;
  const std::string& GetBoostSprite(double factor) const;  // throws std::out_of_range
  static void Fields(auto& record, auto&& field) { field("Boosts", record.Boosts); }
};

}  // namespace economy
