// What players of one language or another couldn't read.
#pragma once

#include <fmt/format.h>

#include <string>
#include <vector>

#include "engine/ui/Widgets.h"
#include "foundation/Localization.h"
#include "play/TextCheck.h"

namespace panels {

// One line for each text in the element that is cut, too small, out of its box or has a placeholder without a value.
inline std::vector<std::string> FindProblemsInEveryLanguage(engine::Element& element, foundation::ILocalizationService& localization) {
  std::vector<std::string> problems;
  const std::string before = localization.CurrentLanguageCode().Value();
  for (const std::string& code : localization.Languages()) {
    localization.SetCurrentLanguageCode(code);
    for (const std::string& problem : engine::FindUnreadableTexts(element)) problems.push_back(fmt::format("{}: {}", code, problem));
  }
  localization.SetCurrentLanguageCode(before);
  return problems;
}

}  // namespace panels
