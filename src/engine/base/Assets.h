// Finds the folder of the files that designers edit.
#pragma once

#include <filesystem>

namespace engine {

// The folder `assets` beside the program or in the nearest folder above it. Throws std::runtime_error if there is none.
std::filesystem::path FindAssets();

}  // namespace engine
