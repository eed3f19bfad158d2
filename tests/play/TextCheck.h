// Finds texts that a player couldn't read. A test runs it over every panel in every language.
#pragma once

#include <string>
#include <vector>

#include "engine/ui/Element.h"

namespace engine {

// Returns a line for each text in root that is cut, shrunk too far, leaves its box or still has a {0}.
std::vector<std::string> FindUnreadableTexts(const Element& root);

}  // namespace engine
