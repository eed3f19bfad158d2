// The tables of a city named Town, and those that all cities share, written down in a test.
#pragma once

#include <map>
#include <string>

#include "station/Interfaces.h"

namespace station {

class TextSheets final : public IImportEntityProvider {
 public:
  explicit TextSheets(std::map<std::string, std::string, std::less<>> texts) : texts_(std::move(texts)) {}

 private:
  std::optional<SheetText> Load(std::string_view prefix, std::string_view sheet) const override {
    const auto found = texts_.find(sheet);
    if ((prefix != "Town" && !prefix.empty()) || found == texts_.end()) return std::nullopt;
    return SheetText{found->second, std::string(sheet)};
  }

  std::map<std::string, std::string, std::less<>> texts_;
};

}  // namespace station
