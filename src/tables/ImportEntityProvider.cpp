#include "tables/ImportEntityProvider.h"

#include <fmt/format.h>

#include "engine/base/Files.h"

namespace tables {

std::optional<IImportEntityProvider::SheetText> ImportEntityProvider::Load(std::string_view prefix, std::string_view sheet) const {
  const std::string file = fmt::format("{}/{}.csv", prefix.empty() ? "global" : prefix, sheet);
  std::optional<std::string> text = engine::ReadFile(folder_.Path / file);
  if (!text) return std::nullopt;
  return SheetText{std::move(*text), file};
}

}  // namespace tables
