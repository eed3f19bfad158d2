// Finds texts that a player couldn't read. A test runs it over every panel in every language.
#pragma once

#include <string>
#include <vector>

#include "engine/Element.h"

namespace engine {

// One line for each text inside that is cut, shrunk too far or reaches out of the box on which it stands.
std::vector<std::string> FindUnreadableTexts(const Element& root);

}  // namespace engine
