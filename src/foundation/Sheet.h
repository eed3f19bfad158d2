// Tables that designers edit in a spreadsheet, read from its text form (CSV) into typed rows.
//
//   struct BoostsRow {
//     static constexpr std::string_view Sheet = "Boosts";
//     int BoostType;
//     double Factor;
//     std::int64_t Duration;
//     FIELDS(BoostType, Factor, Duration)
//   };
//   Sheet<BoostsRow> boosts = ReadSheet<BoostsRow>(text, "global/Boosts.csv");
//
// The first line that isn't a comment names the columns, in any order. Lines that begin with # are comments. Empty lines are skipped. Every
// error throws std::runtime_error with file, row, column and rule.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace foundation {

// "Boosts.csv, row 7, Factor: must be above 0". The row is the one that a spreadsheet shows.
std::string SheetFault(std::string_view file, int row, std::string_view column, std::string_view rule);

template <typename Row>
struct Sheet {
  std::string File;             // for messages
  std::vector<Row> Rows;        // in the file's order
  std::vector<int> RowNumbers;  // each row's number in the file

  std::string Fault(std::size_t index, std::string_view column, std::string_view rule) const {
    return SheetFault(File, RowNumbers[index], column, rule);
  }
};

// Reads the text cell by cell, for ReadSheet.
class SheetCursor {
 public:
  SheetCursor(std::string_view text, std::string_view file);  // reads the column names; both must outlive the cursor

  void AddField(std::string_view name);  // call this for all fields, in the order in which they are then read
  void EndFields() const;                // throws if the sheet has a column that isn't a field
  bool NextRow();
  int RowNumber() const { return rowNumber_; }

  void Read(int& value);
  void Read(std::int64_t& value);
  void Read(float& value);
  void Read(double& value);
  void Read(bool& value);
  void Read(std::string& value);

 private:
  bool NextRecord();
  std::string_view NextCell();
  template <typename Number>
  void ReadNumber(Number& value, std::string_view rule);
  [[noreturn]] void Fail(std::string_view column, std::string_view rule) const;

  std::string_view rest_;
  std::string_view file_;
  int rowNumber_ = 0;
  std::vector<std::string> names_;
  std::vector<std::size_t> columns_;  // each field's column
  std::size_t field_ = 0;
  std::vector<std::string> cells_;  // kept from row to row, so that reading allocates almost nothing
  std::size_t cellCount_ = 0;
};

template <typename Row>
Sheet<Row> ReadSheet(std::string_view text, std::string_view file) {
  Sheet<Row> sheet{std::string(file), {}, {}};
  SheetCursor cursor(text, sheet.File);
  Row names{};
  Row::Fields(names, [&](std::string_view name, auto&) { cursor.AddField(name); });
  cursor.EndFields();
  while (cursor.NextRow()) {
    Row::Fields(sheet.Rows.emplace_back(), [&](std::string_view, auto& value) { cursor.Read(value); });
    sheet.RowNumbers.push_back(cursor.RowNumber());
  }
  return sheet;
}

}  // namespace foundation
