// Which versions of the game something is for: "*", ">=1.2.0 <2.0.0", "1.4.1 || >=1.5", "1.x". "~1.2.3" are 1.2.3 and what mends it,
// "^1.2.3" all from there to 2.0.0, "1.2 - 1.4" all that begin with one of these or lie between them.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace backend {

struct SemanticVersion {
  int Major = 0, Minor = 0, Patch = 0;
  std::string Prerelease{};  // "beta.2" of 1.2.0-beta.2, which comes before 1.2.0
  bool operator==(const SemanticVersion&) const = default;
};

// "1.2.3" or "1.2.3-beta"; "1.2" means 1.2.0. Nothing when the text is no version.
std::optional<SemanticVersion> ParseVersion(std::string_view text);

// Nothing when the text is no range.
std::optional<bool> IsInRange(const SemanticVersion& version, std::string_view range);

}  // namespace backend
