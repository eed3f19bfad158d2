// Finds texts that players of some language couldn't read.
#pragma once

#include <fmt/format.h>

#include <regex>
#include <string>
#include <vector>

#include "engine/ui/Widgets.h"
#include "foundation/Localization.h"
#include "play/TextCheck.h"

namespace panels {

// Finds numbers with the decimal sign of the previous language: their text wasn't updated.
inline void FindStaleNumbers(const engine::Element& element, const std::string& decimalSign, std::vector<std::string>& found) {
  if (!element.Visible()) return;
  if (const auto* label = dynamic_cast<const engine::Label*>(&element)) {
    static const std::regex Decimal(R"((?:^|[^\d.,])\d+([.,])\d{1,2}(?![.,]?\d| ?€))");
    std::smatch number;
    if (std::regex_search(label->Text(), number, Decimal) && number[1] != decimalSign)
      found.push_back(fmt::format("'{}' has numbers of another language", label->Text()));
  }
  for (const engine::Element* child : element.Children()) FindStaleNumbers(*child, decimalSign, found);
}

// One line for each text in the element that is cut, too small, out of its box, has a placeholder without a value or lags behind.
// Numbers may stay as they are in a template, whose texts are samples, and on a card that moves.
inline std::vector<std::string> FindProblemsInEveryLanguage(engine::Element& element, foundation::ILocalizationService& localization,
                                                            bool numbersMayStay = false) {
  std::vector<std::string> problems;
  const std::string before = localization.CurrentLanguageCode().Value();
  for (const std::string& code : localization.Languages()) {
    localization.SetCurrentLanguageCode(code);
    std::vector<std::string> found = engine::FindUnreadableTexts(element);
    if (!numbersMayStay) FindStaleNumbers(element, localization.CurrentCulture().DecimalSeparator, found);
    for (const std::string& problem : found) problems.push_back(fmt::format("{}: {}", code, problem));
  }
  localization.SetCurrentLanguageCode(before);
  return problems;
}

}  // namespace panels
