#include "engine/base/Assets.h"

#include <SDL.h>

#include <memory>
#include <stdexcept>

namespace engine {

std::filesystem::path FindAssets() {
  const std::unique_ptr<char, decltype(&SDL_free)> program(SDL_GetBasePath(), &SDL_free);
  for (std::filesystem::path folder = program ? program.get() : ".";; folder = folder.parent_path()) {
    if (std::filesystem::is_directory(folder / "assets")) return folder / "assets";
    if (folder == folder.parent_path()) throw std::runtime_error("The folder 'assets' is missing beside the program");
  }
}

}  // namespace engine
