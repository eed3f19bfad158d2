// Options for developers to see and change the running game, in the overlay on F1. A feature lists its options in its own folder:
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
//   level.Bind<CashOptions>();  // in the feature's installer
//
// A value that only the options use is a field of the class, such as the captain that another option levels up:
//
//   {"Captains", "Captain", debug::OneOf(captainId_, captains_.GetCaptainIds())}
//
// An option may do only what the game can do, so that it creates no impossible state. It lives as long as its context.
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
  std::function<void(double)> Write;  // null if read-only, also in the other kinds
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

// For values that only the options use. The value must live as long as the option.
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
  names.reserve(values.size());
  for (const Enum value : values) names.emplace_back(foundation::EnumName(value));
  return {names, [values, read] { return static_cast<int>(std::ranges::find(values, read()) - values.begin()); },
          [values, write](int index) { write(values[static_cast<std::size_t>(index)]); }};
}
template <class Enum>
Choice ChoiceOf(Enum& value) {
  return ChoiceOf<Enum>([&value] { return value; }, [&value](Enum chosen) { value = chosen; });
}
// For a number with only some valid values, such as an id. Steps go from one valid value to the next and wrap around.
Number OneOf(int& value, std::vector<int> valid);

// Turns an invalid number into the next valid one in the direction of the change. Wraps around at both ends.
int ClampValue(int previous, int entered, const std::vector<int>& valid);

struct Option {
  std::string Category;  // options of one category are shown together
  std::string Label;
  std::variant<Action, Toggle, Number, Choice, Text> Kind;
};

class IOptions {
 public:
  virtual ~IOptions() = default;
  virtual std::vector<Option> Options() = 0;  // called once
};

}  // namespace debug
