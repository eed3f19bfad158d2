#include "engine/ui/Templates.h"

#include <algorithm>
#include <cctype>

#include "engine/base/Files.h"

namespace engine {
namespace {

struct Beginning {
  std::string_view Word;
  ElementTemplate::Kind What;
  engine::Flow Flow;
  float Across, Down;
};
constexpr Beginning Beginnings[] = {{"row", ElementTemplate::Kind::Box, Flow::Row, 0, 0.5f},
                                    {"column", ElementTemplate::Kind::Box, Flow::Column, Stretch, 0},
                                    {"grid", ElementTemplate::Kind::Box, Flow::Grid, Stretch, Stretch},
                                    {"stack", ElementTemplate::Kind::Box, Flow::Stack, 0.5f, 0.5f},
                                    {"label", ElementTemplate::Kind::Label, Flow::Stack, 0, 0.5f},
                                    {"image", ElementTemplate::Kind::Image, Flow::Stack, 0.5f, 0.5f},
                                    {"button", ElementTemplate::Kind::Button, Flow::Row, 0.5f, 0.5f},
                                    {"toggle", ElementTemplate::Kind::Toggle, Flow::Stack, 0.5f, 0.5f},
                                    {"slider", ElementTemplate::Kind::Slider, Flow::Stack, 0.5f, 0.5f},
                                    {"list", ElementTemplate::Kind::List, Flow::Column, Stretch, 0},
                                    {"canvas", ElementTemplate::Kind::Canvas, Flow::Stack, 0.5f, 0.5f}};

// The nearest element that fits, including the node itself.
template <class Wanted>
ElementTemplate* Nearest(ElementTemplate& node, Wanted wanted) {
  std::vector<ElementTemplate*> level{&node};
  for (std::size_t i = 0; i < level.size(); ++i) {
    if (wanted(*level[i])) return level[i];
    for (ElementTemplate& child : level[i]->Children) level.push_back(&child);
  }
  return nullptr;
}

int SlotOf(ElementTemplate& node) {
  int slot = 0;
  Nearest(node, [&](const ElementTemplate& one) {
    slot = std::max(slot, one.Slot);
    return false;
  });
  return slot;
}

bool IsName(std::string_view word) {
  return !word.empty() && std::all_of(word.begin(), word.end(), [](unsigned char c) { return std::isalnum(c) || c == '_'; });
}

}  // namespace

const Style& ElementTemplate::Look(States states, const Icons& icons) const {
  States known = 0;
  for (const Rule& rule : Rules) known |= rule.State;
  if (!known) return Base;
  const auto [look, fresh] = looks_.ByState.try_emplace(states & known, Base);
  if (fresh)
    for (const Rule& rule : Rules)
      if (((states & rule.State) != 0) != rule.Without) SetProperty(look->second, rule.Word, icons);
  return look->second;
}

Templates::Templates(const std::filesystem::path& folder, const Icons& icons, foundation::ILogger& logger)
    : icons_(icons), logger_(logger) {
  std::vector<std::filesystem::path> files;
  std::error_code none;
  for (const auto& entry : std::filesystem::directory_iterator(folder, none))
    if (entry.path().extension() == ".ui") files.push_back(entry.path());
  std::sort(files.begin(), files.end());
  for (const auto& file : files) Read(file.filename().string(), ReadFile(file).value_or(""));
}

// Only collects the definitions. Templates are built when they are first needed.
void Templates::Read(std::string_view file, std::string_view text) {
  Definition* definition = nullptr;
  for (DataLine line : ReadLines(texts_.emplace_back(file), texts_.emplace_back(text))) {
    if (line.Indent == 0) {
      const std::string_view whole = line.Words, name = NextWord(line.Words);
      if (NextWord(line.Words) != "=") {
        logger_.Error("{}:{}: expected 'name = …' instead of '{}'", file, line.Number, whole);
        definition = nullptr;
        continue;
      }
      definition = &definitions_[name];
      if (!definition->empty()) logger_.Error("{}:{}: {} exists already", file, line.Number, name);
      definition->clear();
    }
    if (definition) definition->push_back(line);
  }
}

std::vector<std::string> Templates::Names() const {
  std::vector<std::string> names;
  for (const auto& [name, lines] : definitions_)
    if (IsName(name)) names.emplace_back(name);
  std::sort(names.begin(), names.end());
  return names;
}

int Templates::NumberOf(std::string_view name) {
  const auto [known, fresh] = numbers_.try_emplace(std::string(name), static_cast<int>(names_.size()));
  if (fresh) names_.emplace_back(name);
  return known->second;
}

States Templates::StateOf(std::string_view name) {
  auto known = std::find(states_.begin(), states_.end(), name);
  if (known == states_.end()) {
    if (states_.size() == 64) {
      logger_.Error("There are too many states: '{}' is ignored", name);
      return 0;
    }
    known = states_.insert(states_.end(), std::string(name));
  }
  return States{1} << (known - states_.begin());
}

const ElementTemplate& Templates::Get(std::string_view name) {
  const std::string key(name);
  if (const auto known = nodes_.find(key); known != nodes_.end()) return known->second;
  const auto definition = definitions_.find(name);
  if (definition == definitions_.end() || !IsName(name)) {
    logger_.Error("There is no template '{}'", name);
    return nodes_.try_emplace(key, Placeholder(name)).first->second;
  }
  if (!building_.insert(key).second) {
    logger_.Error("{}:{}: the template {} contains itself", definition->second[0].File, definition->second[0].Number, name);
    return nodes_.try_emplace(key, Placeholder(name)).first->second;
  }
  std::size_t at = 0;
  ElementTemplate node = Build(definition->second, at);
  building_.erase(key);
  return nodes_.try_emplace(key, std::move(node)).first->second;
}

ElementTemplate Templates::Build(const Definition& lines, std::size_t& at) {
  const DataLine& line = lines[at++];
  std::string_view words = line.Words;
  ElementTemplate node = Start(NextWord(words), line);
  node.File = line.File;
  node.Line = line.Number;
  Apply(node, words, line);
  BuildInside(node, lines, at, line.Indent);
  return node;
}

void Templates::BuildInside(ElementTemplate& node, const Definition& lines, std::size_t& at, std::size_t indent) {
  const int slot = SlotOf(node);  // before children bring slots of their own
  while (at < lines.size() && lines[at].Indent > indent) {
    std::string_view words = lines[at].Words;
    if (words[0] != '#') {
      ElementTemplate child = Build(lines, at);
      ElementTemplate* place = slot ? Nearest(node, [slot](const ElementTemplate& one) { return one.Slot == slot; }) : &node;
      place->Children.push_back(std::move(child));
      continue;
    }
    // Changes an element that came with the template.
    const DataLine& line = lines[at++];
    const std::string_view word = NextWord(words);
    const int name = NumberOf(word.substr(1));
    ElementTemplate* inner = Nearest(node, [&](const ElementTemplate& one) { return one.Name == name; });
    if (!inner) logger_.Error("{}:{}: there is no element '{}'", line.File, line.Number, word);
    ElementTemplate nowhere;
    ElementTemplate& target = inner ? *inner : nowhere;
    Apply(target, words, line);
    BuildInside(target, lines, at, line.Indent);
  }
}

ElementTemplate Templates::Start(std::string_view word, const DataLine& line) {
  for (const Beginning& beginning : Beginnings)
    if (beginning.Word == word) {
      ElementTemplate node;
      node.What = beginning.What;
      node.Base.Flow = beginning.Flow;
      node.Base.Across = beginning.Across;
      node.Base.Down = beginning.Down;
      return node;
    }
  if (!definitions_.contains(word) || !IsName(word)) {
    logger_.Error("{}:{}: there is no template '{}'", line.File, line.Number, word);
    return Placeholder(word);
  }
  ElementTemplate node = Get(word);
  node.Name = 0;
  return node;
}

void Templates::Apply(ElementTemplate& node, std::string_view words, const DataLine& line) {
  for (std::string_view word = NextWord(words); !word.empty(); word = NextWord(words)) ApplyWord(node, word, line);
}

void Templates::ApplyWord(ElementTemplate& node, std::string_view word, const DataLine& line) {
  const auto unknown = [&] { logger_.Error("{}:{}: can't make sense of '{}'", line.File, line.Number, word); };
  if (word[0] == '#') {
    node.Name = NumberOf(word.substr(1));
  } else if (word[0] == '.') {
    const auto style = definitions_.find(word);
    if (style == definitions_.end() || !building_.insert(std::string(word)).second) return unknown();  // unknown, or names itself
    for (const DataLine& more : Definition(style->second)) Apply(node, more.Words, more);
    building_.erase(std::string(word));
  } else if (word[0] == '"' || word[0] == '@') {
    // A text for an element with others inside goes to its first label.
    ElementTemplate* label = Nearest(node, [](const ElementTemplate& one) { return one.What == ElementTemplate::Kind::Label; });
    if (!label) return unknown();
    label->IsTerm = word[0] == '@';
    label->Text = label->IsTerm ? word.substr(1) : word.substr(1, std::max<std::size_t>(word.size(), 2) - 2);
  } else if (word == "content") {
    node.Slot = ++slots_;
  } else if (const std::size_t colon = word.find(':'); colon != std::string_view::npos && colon < word.find('=')) {
    const bool without = word[0] == '!';
    const std::string_view state = word.substr(without, colon - without);
    const std::string_view property = WithColors(word.substr(colon + 1), line);
    Style trial;
    if (!IsName(state) || !SetProperty(trial, property, icons_)) return unknown();
    node.Rules.push_back({StateOf(state), without, property});
  } else {
    ElementTemplate* target = &node;
    if (word.starts_with("icon=") && node.What != ElementTemplate::Kind::Image)
      if (ElementTemplate* image = Nearest(node, [](const ElementTemplate& one) { return one.What == ElementTemplate::Kind::Image; }))
        target = image;
    if (!SetProperty(target->Base, WithColors(word, line), icons_)) unknown();
  }
}

// Replaces the names of colours by their values, as in fill=$sand/$sun.
std::string_view Templates::WithColors(std::string_view word, const DataLine& line) {
  if (word.find('$') == std::string_view::npos) return word;
  std::string& result = texts_.emplace_back();
  while (!word.empty()) {
    const std::size_t dollar = std::min(word.find('$'), word.size());
    result += word.substr(0, dollar);
    word.remove_prefix(dollar);
    if (word.empty()) break;
    std::size_t end = 1;
    while (end < word.size() && (std::isalnum(static_cast<unsigned char>(word[end])) || word[end] == '_')) ++end;
    const auto color = definitions_.find(word.substr(0, end));
    if (color == definitions_.end())
      logger_.Error("{}:{}: there is no colour '{}'", line.File, line.Number, word.substr(0, end));
    else {
      std::string_view value = color->second[0].Words;
      result += NextWord(value);
    }
    word.remove_prefix(end);
  }
  return result;
}

const ElementTemplate& Templates::StandIn(std::string_view name, ElementTemplate::Kind kind, const ElementTemplate& lackingIt) {
  const auto beginning = std::find_if(std::begin(Beginnings), std::end(Beginnings), [&](const Beginning& one) { return one.What == kind; });
  if (!lackingIt.File.empty())  // a placeholder was reported when it was made
    logger_.Error("{}:{}: there is no {} '{}' inside", lackingIt.File, lackingIt.Line,
                  kind == ElementTemplate::Kind::Box ? "element" : beginning->Word, name);
  const auto [node, fresh] = nodes_.try_emplace(fmt::format("{} {}", beginning->Word, name), Placeholder(name));
  node->second.What = kind;
  node->second.Name = NumberOf(name);
  return node->second;
}

ElementTemplate Templates::Placeholder(std::string_view name) {
  ElementTemplate box;
  box.Base.Fill = Color::Hex(0xff00c8);
  box.Base.Pad = {8, 4, 8, 4};
  ElementTemplate& label = box.Children.emplace_back();
  label.What = ElementTemplate::Kind::Label;
  label.Text = name;
  label.Base.Ink = Color{};
  return box;
}

}  // namespace engine
