#include "station/looks/VisualProgressionConfig.h"

#include <fmt/format.h>

#include <algorithm>

namespace station {

const std::string& LevelLooks::GetTemplate(int level) const {
  return LevelTemplates.at(std::min(static_cast<std::size_t>(std::max(level, 1)), LevelTemplates.size()) - 1);
}

LevelLooks VisualProgressionConfig::GetLooks(const city::CitySettingsBase& city, int fireStationId, const std::string& models,
                                             int maxLevel) const {
  const auto found = std::ranges::find_if(
      Items, [&](const VisualProgressionItemConfig& item) { return item.Models == models && item.Includes(city, fireStationId); });
  const VisualProgressionItemConfig own = found == Items.end() ? VisualProgressionItemConfig{} : *found;
  const std::vector<std::string> none;
  LevelLooks looks{own.LevelTemplates.value_or(none), own.ExtraBuildPreviews.value_or(none), own.HasUpgradeAnimation.value_or(true)};
  if (!looks.LevelTemplates.empty()) return looks;
  constexpr int UsualLooks = 3;  // each for a third of the levels
  for (int level = 0; level < maxLevel; ++level)
    looks.LevelTemplates.push_back(fmt::format("{}_{}", models, 1 + UsualLooks * level / maxLevel));
  return looks;
}

}  // namespace station
