// Ranges of game versions: "*", ">=1.2.0 <2.0.0", "1.4.1 || >=1.5", "1.x". "~1.2.3" is 1.2.3 and later patches of 1.2, "^1.2.3" everything
// from there to 2.0.0, "1.2 - 1.4" everything from 1.2.0 to the last patch of 1.4.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace backend {

struct SemanticVersion {
  int Major = 0, Minor = 0, Patch = 0;
  std::string Prerelease{};  // "beta.2" of 1.2.0-beta.2, which comes before 1.2.0
};

// "1.2.3" or "1.2.3-beta"; "1.2" means 1.2.0. Empty if the text isn't a version.
std::optional<SemanticVersion> ParseVersion(std::string_view text);

// Empty if the text isn't a range.
std::optional<bool> IsInRange(const SemanticVersion& version, std::string_view range);

}  // namespace backend
