// Tables written in a test: those of a city named Town, and those that all cities share.
#pragma once

#include <map>
#include <string>

#include "tables/Interfaces.h"

namespace tables {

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

}  // namespace tables
