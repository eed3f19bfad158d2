#pragma once

#include <filesystem>

#include "foundation/ContextParts.h"
#include "tables/Interfaces.h"

namespace tables {

struct DataFolder {
  std::filesystem::path Path;
};

// Reads DesertCity/Garage.csv for a city's sheet and global/Boosts.csv for one without prefix.
class ImportEntityProvider final : public foundation::Implements<IImportEntityProvider> {
 public:
  explicit ImportEntityProvider(const DataFolder& folder) : folder_(folder) {}

 private:
  std::optional<SheetText> Load(std::string_view prefix, std::string_view sheet) const override;

  DataFolder folder_;
};

}  // namespace tables
