#include "foundation/Fields.h"
#include "foundation/Sheet.h"

#include <gtest/gtest.h>

#include <stdexcept>

namespace foundation {
namespace {

struct PetRow {
  int Id;
  double Price;
  bool Friendly;
  std::string Name;
  FIELDS(Id, Price, Friendly, Name)
};

TEST(Sheet, ReadsWhatSpreadsheetsWrite) {
  const auto pets = ReadSheet<PetRow>(
      "\xEF\xBB\xBF# pets, \"all of them\r\n"
      "Name,Id,Price,Friendly,,\r\n"
      "\"# a comment, saved by a spreadsheet\",,,,,\r\n"
      "Rex,1,1.5E+3,TRUE\r\n"
      ",,,,,\r\n"
      "\r\n"
      "\"Lady \"\"Fluff\"\", cat\",2,-.5,false,,",
      "pets.csv");
  ASSERT_EQ(pets.Rows.size(), 2u);
  EXPECT_EQ(pets.Rows[0].Name, "Rex");
  EXPECT_EQ(pets.Rows[0].Price, 1500);
  EXPECT_TRUE(pets.Rows[0].Friendly);
  EXPECT_EQ(pets.Rows[1].Name, "Lady \"Fluff\", cat");
  EXPECT_EQ(pets.Rows[1].Price, -0.5);
  EXPECT_EQ(pets.Fault(1, "Price", "must not be negative"), "pets.csv, row 7, Price: must not be negative");
}

TEST(Sheet, FaultsNameFileRowColumnAndRule) {
  const struct {
    const char* Text;
    const char* Fault;
  } cases[] = {
      {"# nothing\n", "pets.csv: has no row with the names of the columns"},
      {"Id,Price,Name\n", "pets.csv, row 1, Friendly: the column is missing"},
      {"Id,Price,Friendly,Name,Colour\n", "pets.csv, row 1, Colour: no such column is known"},
      {"Id,Price,Friendly,Name,Id\n", "pets.csv, row 1, Id: the column occurs twice"},
      {"Id,Price,Friendly,Name\n1,2,TRUE,a\n1.5,2,TRUE,a", "pets.csv, row 3, Id: \"1.5\" is no whole number"},
      {"Id,Price,Friendly,Name\n99999999999,2,TRUE,a", "pets.csv, row 2, Id: \"99999999999\" is no whole number"},
      {"Id,Price,Friendly,Name\n1,inf,TRUE,a", "pets.csv, row 2, Price: \"inf\" is no number"},
      {"Id,Price,Friendly,Name\n1", "pets.csv, row 2, Price: \"\" is no number"},
      {"Id,Price,Friendly,Name\n1,2,yes,a", "pets.csv, row 2, Friendly: \"yes\" is neither TRUE nor FALSE"},
      {"Id,Price,Friendly,Name\n1,2,TRUE,a,b", "pets.csv, row 2, b: stands in a column without a name"},
      {"Id,Price,Friendly,Name\n1,2,TRUE,\"a", "pets.csv, row 2, cell 4: the closing quote is missing"},
  };
  for (const auto& [text, fault] : cases) {
    try {
      ReadSheet<PetRow>(text, "pets.csv");
      ADD_FAILURE() << "accepted: " << text;
    } catch (const std::runtime_error& error) {
      EXPECT_STREQ(error.what(), fault);
    }
  }
}

}  // namespace
}  // namespace foundation
