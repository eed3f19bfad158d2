#include "foundation/Guid.h"

#include <fmt/format.h>

#include <random>

namespace foundation {

std::string NewGuid() {
  std::random_device random;
  const unsigned version = (random() & 0x0FFF) | 0x4000, variant = (random() & 0x3FFF) | 0x8000;  // a random one, by the standard
  return fmt::format("{:08x}-{:04x}-{:04x}-{:04x}-{:04x}{:08x}", random(), random() & 0xFFFF, version, variant, random() & 0xFFFF,
                     random());
}

}  // namespace foundation
