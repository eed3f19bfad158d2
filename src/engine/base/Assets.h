// Where the files that designers edit are.
#pragma once

#include <filesystem>

namespace engine {

// Beside the program, or in a folder around it. Throws when there are none.
std::filesystem::path FindAssets();

}  // namespace engine
