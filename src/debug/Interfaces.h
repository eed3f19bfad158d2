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
// What only the options themselves use, such as the number of a captain whom another one levels up, is a field of theirs:
//
//   {"Captains", "Captain", debug::OneOf(captainId_, captains_.GetCaptainIds())}
//
// An option does what the game itself would do, so that no state appears which play can't reach. It lives as long as its context.
// Tests press options without the overlay, see tests/play/DebugOptionsTest.cpp.
#pragma once

#include <algorithm>
#include <functional>
#include <limits>
#include <string>
#include <variant>
#include <vector>

#include "foundation/EnumNames.h"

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
  std::function<void(double)> Write;  // nullptr: only to look at, here and below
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

// Of a value that only the options use. It must live as long as they do.
inline Toggle ToggleOf(bool& value) {
  return {[&value] { return value; }, [&value](bool on) { value = on; }};
}
template <class T>
Number NumberOf(T& value, double least, double most, double step = 1) {
  return {[&value] { return static_cast<double>(value); }, [&value](double number) { value = static_cast<T>(number); }, least, most, step};
}
inline Text TextOf(std::string& value) {
  return {[&value] { return value; }, [&value](const std::string& text) { value = text; }};
}
template <class Enum>
Choice ChoiceOf(std::function<Enum()> read, std::function<void(Enum)> write) {
  const std::vector<Enum> values = foundation::EnumValues<Enum>();
  std::vector<std::string> names;
  for (const Enum value : values) names.emplace_back(foundation::EnumName(value));
  return {names, [values, read] { return static_cast<int>(std::ranges::find(values, read()) - values.begin()); },
          [values, write](int index) { write(values[static_cast<std::size_t>(index)]); }};
}
template <class Enum>
Choice ChoiceOf(Enum& value) {
  return ChoiceOf<Enum>([&value] { return value; }, [&value](Enum chosen) { value = chosen; });
}
// A number of which only some values exist, such as an id: steps from one to the next, and from the last one to the first.
Number OneOf(int& value, std::vector<int> valid);

// The next of them in the direction in which the number was changed. Behind the last one comes the first again.
int ClampValue(int previous, int entered, const std::vector<int>& valid);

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
