// Finds texts that a player couldn't read. A test runs it over every panel in every language.
#pragma once

#include <string>
#include <vector>

#include "engine/ui/Element.h"

namespace engine {

// One line for each text inside that is cut, shrunk too far, reaches out of the box on which it stands or has a {0} left.
std::vector<std::string> FindUnreadableTexts(const Element& root);

}  // namespace engine
