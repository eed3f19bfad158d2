// What the other folders ask of the fire stations.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "foundation/Sheet.h"
#include "station/Types.h"

namespace station {

// The designers' tables. The sheet Garage of the city with the data prefix DesertCity is another one than that of IdleCity;
// sheets that all cities share have an empty prefix.
class IImportEntityProvider {
 public:
  virtual ~IImportEntityProvider() = default;

  // Empty when there is no such sheet. Nothing is kept: every call reads anew.
  template <typename Row>
  std::optional<foundation::Sheet<Row>> GetEntity(std::string_view prefix) const {
    const std::optional<SheetText> sheet = Load(prefix, Row::Sheet);
    if (!sheet) return std::nullopt;
    return foundation::ReadSheet<Row>(sheet->Text, sheet->File);
  }

 protected:
  struct SheetText {
    std::string Text;
    std::string File;  // for messages
  };
  virtual std::optional<SheetText> Load(std::string_view prefix, std::string_view sheet) const = 0;
};

}  // namespace station
