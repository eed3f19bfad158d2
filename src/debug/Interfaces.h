// What a developer may look at and change in the running game, in the overlay on F1. A feature lists its options where it lives:
//
//   class CashOptions final : public foundation::Implements<debug::IOptions> {
//    public:
//     explicit CashOptions(economy::ICashPersistence& cash) : cash_(cash) {}
//     std::vector<debug::Option> Options() override {
//       return {
//           {"Cash", "Cash", debug::Number{[this] { return cash_.Cash().Value(); }, [this](double cash) { cash_.Cash().Set(cash); }}},
//           {"Cash", "Lose everything", debug::Action{[this] { cash_.Cash().Set(0); }}},
//       };
//     }
//   };
//   level.Bind<CashOptions>();
//
// An option does what the game itself would do, so that no state appears which play can't reach. It lives as long as its context.
#pragma once

#include <functional>
#include <limits>
#include <string>
#include <variant>
#include <vector>

namespace debug {

struct Action {
  std::function<void()> Do;
};
struct Toggle {
  std::function<bool()> Read;
  std::function<void(bool)> Write;
};
struct Number {
  std::function<double()> Read;
  std::function<void(double)> Write;  // none: only to look at, here and below
  double Least = std::numeric_limits<double>::lowest();
  double Most = std::numeric_limits<double>::max();
  double Step = 1;
};
struct Choice {
  std::vector<std::string> Names;
  std::function<int()> Read;  // the index of a name
  std::function<void(int)> Write;
};
struct Text {
  std::function<std::string()> Read;
  std::function<void(const std::string&)> Write;
};

struct Option {
  std::string Category;  // options of one category stand together, whoever lists them
  std::string Label;
  std::variant<Action, Toggle, Number, Choice, Text> Kind;
};

class IOptions {
 public:
  virtual ~IOptions() = default;
  virtual std::vector<Option> Options() = 0;  // asked once
};

}  // namespace debug
