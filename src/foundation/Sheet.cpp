#include "foundation/Sheet.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "foundation/Text.h"

namespace foundation {

std::string SheetFault(std::string_view file, int row, std::string_view column, std::string_view rule) {
  return fmt::format("{}, row {}, {}: {}", file, row, column, rule);
}

SheetCursor::SheetCursor(std::string_view text, std::string_view file) : rest_(text), file_(file) {
  constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";  // some spreadsheets put it first
  if (rest_.starts_with(ByteOrderMark)) rest_.remove_prefix(ByteOrderMark.size());
  if (!NextRecord()) throw std::runtime_error(fmt::format("{}: has no row with the names of the columns", file_));
  names_.assign(cells_.begin(), cells_.begin() + static_cast<std::ptrdiff_t>(cellCount_));
  while (!names_.empty() && names_.back().empty()) names_.pop_back();
  for (auto name = names_.begin(); name != names_.end(); ++name) {
    if (std::find(names_.begin(), name, *name) != name) Fail(*name, "the column occurs twice");
  }
}

void SheetCursor::AddField(std::string_view name) {
  const auto found = std::find(names_.begin(), names_.end(), name);
  if (found == names_.end()) Fail(name, "the column is missing");
  columns_.push_back(static_cast<std::size_t>(found - names_.begin()));
}

void SheetCursor::EndFields() const {
  for (std::size_t column = 0; column < names_.size(); ++column) {
    if (std::find(columns_.begin(), columns_.end(), column) == columns_.end()) Fail(names_[column], "no such column is known");
  }
}

bool SheetCursor::NextRow() {
  field_ = 0;
  if (!NextRecord()) return false;
  for (std::size_t cell = names_.size(); cell < cellCount_; ++cell) {
    if (!cells_[cell].empty()) Fail(cells_[cell], "stands in a column without a name");
  }
  return true;
}

// Reads the next row that isn't a comment or empty. Spreadsheets quote comments with commas, and write empty rows as commas.
bool SheetCursor::NextRecord() {
  while (!rest_.empty()) {
    ++rowNumber_;
    if (rest_.starts_with('#')) {
      rest_.remove_prefix(std::min(rest_.find('\n'), rest_.size() - 1) + 1);
      continue;
    }
    cellCount_ = 0;
    for (bool more = true; more;) {
      if (cellCount_ == cells_.size()) cells_.emplace_back();
      std::string& cell = cells_[cellCount_++];
      cell.clear();
      if (rest_.starts_with('"')) {
        rest_.remove_prefix(1);
        for (bool open = true; open;) {
          const std::size_t quote = rest_.find('"');
          if (quote == std::string_view::npos) Fail(fmt::format("cell {}", cellCount_), "the closing quote is missing");
          cell += rest_.substr(0, quote);
          rest_.remove_prefix(quote + 1);
          open = rest_.starts_with('"');
          if (open) {
            cell += '"';
            rest_.remove_prefix(1);
          }
        }
      }
      const std::size_t end = std::min(rest_.find_first_of(",\n"), rest_.size());
      cell += rest_.substr(0, end);
      more = end < rest_.size() && rest_[end] == ',';
      if (!more && cell.ends_with('\r')) cell.pop_back();
      rest_.remove_prefix(std::min(end + 1, rest_.size()));
    }
    const bool empty = std::all_of(cells_.begin(), cells_.begin() + static_cast<std::ptrdiff_t>(cellCount_),
                                   [](const std::string& cell) { return cell.empty(); });
    if (!empty && !cells_[0].starts_with('#')) return true;
  }
  return false;
}

std::string_view SheetCursor::NextCell() {
  const std::size_t column = columns_[field_++];
  return column < cellCount_ ? std::string_view(cells_[column]) : std::string_view();
}

template <typename Number>
void SheetCursor::ReadNumber(Number& value, std::string_view rule) {
  const std::string_view cell = NextCell();
  if (!ParseNumber(cell, value) || !std::isfinite(static_cast<double>(value)))
    Fail(names_[columns_[field_ - 1]], fmt::format("\"{}\" is no {}", cell, rule));
}

void SheetCursor::Read(int& value) { ReadNumber(value, "whole number"); }
void SheetCursor::Read(std::int64_t& value) { ReadNumber(value, "whole number"); }
void SheetCursor::Read(float& value) { ReadNumber(value, "number"); }
void SheetCursor::Read(double& value) { ReadNumber(value, "number"); }

void SheetCursor::Read(bool& value) {
  const std::string_view cell = NextCell();
  value = cell == "TRUE" || cell == "true";
  if (!value && cell != "FALSE" && cell != "false") {
    Fail(names_[columns_[field_ - 1]], fmt::format("\"{}\" is neither TRUE nor FALSE", cell));
  }
}

void SheetCursor::Read(std::string& value) { value = NextCell(); }

void SheetCursor::Fail(std::string_view column, std::string_view rule) const {
  throw std::runtime_error(SheetFault(file_, rowNumber_, column, rule));
}

}  // namespace foundation
