// The templates in assets/ui/*.ui, built when first needed. assets/ui/README.md explains the files.
#pragma once

#include <deque>
#include <filesystem>
#include <map>
#include <string>
#include <string_view>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "engine/base/DataFileWords.h"
#include "engine/ui/Style.h"
#include "foundation/Logger.h"

namespace engine {

// Every state has a bit: pressed, disabled, on, and all others that templates react to.
using States = std::uint64_t;

// One element of a template, shared by everything made from it.
struct ElementTemplate {
  enum class Kind : std::uint8_t { Box, Label, Image, Button, Toggle, Slider, List, Canvas };
  // A word that applies only in a state or, if Without is true, only outside it.
  struct Rule {
    States State;
    bool Without;
    std::string_view Word;
  };
  Kind What = Kind::Box;
  int Name = 0;
  Style Base;
  std::string Text;
  bool IsTerm = false;  // Text names a term of the chosen language
  int Slot = 0;         // above 0: children that a user of the template adds go here; the highest number counts
  std::vector<Rule> Rules;
  std::string_view File;  // where it was written
  int Line = 0;
  std::vector<ElementTemplate> Children;

  const Style& Look(States states, const Icons& icons) const;

 private:
  // The looks, by the states that matter here. A copy begins without them, because its rules may still change.
  struct Looks {
    Looks() = default;
    Looks(const Looks&) {}
    Looks& operator=(const Looks&) {
      ByState.clear();
      return *this;
    }
    std::map<States, Style> ByState;
  };
  mutable Looks looks_;
};

class Templates {
 public:
  Templates(const std::filesystem::path& folder, const Icons& icons, foundation::ILogger& logger);

  // Adds the definitions in the text, as if it were a file of the folder.
  void Read(std::string_view file, std::string_view text);
  // If there is no such template, logs an error and returns a placeholder with the name on it.
  const ElementTemplate& Get(std::string_view name);
  // The placeholder for an element that code asks for and the template lacks.
  const ElementTemplate& StandIn(std::string_view name, ElementTemplate::Kind kind, const ElementTemplate& lackingIt);
  std::vector<std::string> Names() const;

  // Numbers for names of elements; 0 is no name.
  int NumberOf(std::string_view name);
  const std::string& NameOf(int number) const { return names_[static_cast<std::size_t>(number)]; }
  States StateOf(std::string_view name);

 private:
  using Definition = std::vector<DataLine>;

  ElementTemplate Build(const Definition& lines, std::size_t& at);
  void BuildInside(ElementTemplate& node, const Definition& lines, std::size_t& at, std::size_t indent);
  ElementTemplate Start(std::string_view word, const DataLine& line);
  void Apply(ElementTemplate& node, std::string_view words, const DataLine& line);
  void ApplyWord(ElementTemplate& node, std::string_view word, const DataLine& line);
  std::string_view WithColors(std::string_view word, const DataLine& line);
  ElementTemplate Placeholder(std::string_view name);

  const Icons& icons_;
  foundation::ILogger& logger_;
  std::deque<std::string> texts_;  // everything below refers to them
  std::unordered_map<std::string_view, Definition> definitions_;
  std::unordered_map<std::string, ElementTemplate> nodes_;
  std::unordered_set<std::string> building_;
  std::vector<std::string> names_{""}, states_;
  std::unordered_map<std::string, int> numbers_{{"", 0}};
  int slots_ = 0;
};

}  // namespace engine
