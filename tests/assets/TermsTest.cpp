// Checks the texts of all languages, in assets/terms.
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <regex>
#include <set>
#include <string>
#include <vector>

#include "ProjectFolder.h"

namespace {

struct Term {
  std::string name, text;
  std::string place;  // file, line and name
};

std::vector<Term> ReadTerms(const std::filesystem::path& file) {
  std::vector<Term> terms;
  std::ifstream lines(file);
  std::string line;
  for (int number = 1; std::getline(lines, line); ++number) {
    if (line.empty() || line[0] == '#') continue;
    std::vector<std::string> columns(1);
    bool quoted = false;
    for (std::size_t i = 0; i < line.size(); ++i) {
      if (quoted && line.compare(i, 2, "\"\"") == 0)
        columns.back() += line[i++];
      else if (line[i] == '"')
        quoted = !quoted;
      else if (line[i] == ',' && !quoted)
        columns.emplace_back();
      else
        columns.back() += line[i];
    }
    const std::string place = file.filename().string() + ":" + std::to_string(number) + " " + columns[0];
    EXPECT_TRUE(columns.size() == 2 && !quoted) << place << ": a term and a text, quoted when it holds a comma";
    columns.resize(2);
    terms.push_back({columns[0], columns[1], place});
  }
  return terms;
}

std::vector<Term> ReadLanguage(const std::string& code) { return ReadTerms(ProjectFolder("/assets/terms/") + code + ".csv"); }

std::vector<std::string> PlaceholdersAndTags(const std::string& text) {
  static const std::regex pattern(R"(\{[^}]*\}|<[^>]*>)");
  std::vector<std::string> found(std::sregex_token_iterator(text.begin(), text.end(), pattern), {});
  std::sort(found.begin(), found.end());
  return found;
}

class Terms : public testing::TestWithParam<std::string> {};

TEST_P(Terms, MatchTheEnglishOnes) {
  const auto english = ReadLanguage("en"), terms = ReadLanguage(GetParam());
  for (std::size_t i = 0; i < std::min(english.size(), terms.size()); ++i) {
    ASSERT_EQ(terms[i].name, english[i].name) << terms[i].place << " stands where English has " << english[i].place;
    EXPECT_EQ(PlaceholdersAndTags(terms[i].text), PlaceholdersAndTags(english[i].text)) << terms[i].place;
  }
  EXPECT_EQ(terms.size(), english.size());
}

TEST_P(Terms, AreUniqueAndCleanlyWritten) {
  // Spaces at the ends, double spaces, and breakable ones before punctuation, where French has no-break spaces.
  static const std::regex strayBlank(R"(^ | $|  | ([!?;:]|»)|« )");
  std::set<std::string> names;
  for (const Term& term : ReadLanguage(GetParam())) {
    EXPECT_TRUE(names.insert(term.name).second) << term.place << " is there twice";
    EXPECT_FALSE(term.text.empty()) << term.place;
    EXPECT_FALSE(std::regex_search(term.text, strayBlank)) << term.place << ": " << term.text;
  }
}

std::vector<std::string> Languages() {
  std::vector<std::string> codes;
  for (const auto& file : std::filesystem::directory_iterator(ProjectFolder("/assets/terms"))) codes.push_back(file.path().stem());
  return codes;
}

INSTANTIATE_TEST_SUITE_P(, Terms, testing::ValuesIn(Languages()), [](const auto& test) { return test.param; });

}  // namespace
