#include "engine/world/Models.h"

#include <algorithm>

#include "engine/base/Files.h"
#include "engine/world/ModelReader.h"

namespace engine {
namespace {

// The model that replaces a missing one.
constexpr std::string_view Missing = "missing";
constexpr std::string_view Placeholders = R"(
missing =
  box 0 0 0  .9 .9 .9  #ff3fd0 .1
  box 0 .36 0  .94 .18 .94  #ffffff .05
)";

}  // namespace

Models::Models(foundation::ILogger& logger) : logger_(logger) { Read("placeholders", Placeholders); }
Models::~Models() = default;

void Models::Load(const std::filesystem::path& folder) {
  std::vector<std::filesystem::path> files;
  for (const auto& entry : std::filesystem::directory_iterator(folder))
    if (entry.path().extension() == ".txt" || entry.path().extension() == ".scene") files.push_back(entry.path());
  std::sort(files.begin(), files.end());  // in the same order on every machine
  for (const auto& file : files) Read(file, ReadFile(file).value_or(""));
}

void Models::Read(const std::filesystem::path& file, std::string_view text) {
  const std::string_view name = texts_.emplace_back(file.string());
  Definition repeated;
  Definition *current = nullptr, *scene = nullptr;
  if (file.extension() == ".scene") {
    scene = &definitions_[texts_.emplace_back(file.stem().string())];
    *scene = {{{name, 0, 0, ""}}, true};
  }
  for (const DataLine& line : ReadLines(name, texts_.emplace_back(text))) {
    std::string_view after = line.Words;
    const std::string_view first = NextWord(after);
    if (std::string_view definition = after; line.Indent == 0 && NextWord(definition) == "=") {
      const auto [entry, isNew] = definitions_.try_emplace(first);
      if (!isNew) Complain(line, "is defined already:", first);
      current = isNew ? &entry->second : &repeated;
      current->Lines = {{name, line.Number, 0, definition}};
    } else {
      if (line.Indent == 0) current = scene;
      if (current)
        current->Lines.push_back(line);
      else
        Complain(line, "belongs to nothing:", first);
    }
  }
}

void Models::Complain(const DataLine& line, std::string_view problem, std::string_view word) {
  logger_.Error("{}:{}: {} '{}'", line.File, line.Number, problem, word);
}

std::vector<std::string> Models::Names() const {
  std::vector<std::string> names;
  for (const auto& [name, definition] : definitions_) {
    std::string_view words = definition.Lines.front().Words;
    const std::string_view kind = NextWord(words);
    if (kind != "material" && kind != "effect" && !ReadColor(kind)) names.emplace_back(name);
  }
  std::sort(names.begin(), names.end());
  return names;
}

const Blueprint& Models::Plan(std::string_view name) {
  if (const auto found = plans_.find(name); found != plans_.end()) return *found->second;
  const auto definition = definitions_.find(name);
  if (definition == definitions_.end()) return Plan(Missing);
  if (std::find(planning_.begin(), planning_.end(), name) != planning_.end()) {
    Complain(definition->second.Lines.front(), "stands inside itself:", name);
    return Plan(Missing);
  }
  planning_.push_back(definition->first);
  auto plan = std::make_unique<Blueprint>(ModelReader(*this).Read(definition->second));
  planning_.pop_back();
  return *(plans_[definition->first] = std::move(plan));
}

SceneNode& Models::Make(std::string_view name, foundation::IDisposer& owner, SceneNode* parent) {
  if (!Has(name)) logger_.Error("There is no model '{}'", name);
  return Make(Plan(name), owner, parent);
}

SceneNode& Models::Make(const Blueprint& plan, foundation::IDisposer& owner, SceneNode* parent) {
  SceneNode& node = MakeAlone(plan, owner, parent ? parent->Layer() : Layer::Default);
  for (const Blueprint& child : plan.Children) Make(child, node, &node);
  if (plan.Moves) node.SetMoving();
  node.SetParent(parent);  // last, because a node in the world reports every change
  return node;
}

SceneNode& Models::MakeAlone(const Blueprint& plan, foundation::IDisposer& owner, Layer layer) {
  SceneNode& node = MakeNode(owner, nullptr, plan.Name);
  node.SetTag(plan.Tag);
  node.SetLayer(plan.Layer.value_or(layer));
  node.SetActive(!plan.IsHidden);
  node.SetPosition(plan.Position);
  node.SetAngles(plan.Angles);
  node.SetScale(plan.Scale);
  node.SetModel(plan.Model);
  for (const auto& [slot, material] : plan.Paint) node.SetOriginalMaterial(slot, *material);
  node.SetCollider(plan.Collider);
  if (!plan.Properties.IsEmpty()) node.SetProperties(&plan.Properties);
  return node;
}

Material& Models::Material(std::string_view name) {
  if (!materials_.contains(name) && !definitions_.contains(name) && !ReadColor(name)) logger_.Error("There is no material '{}'", name);
  return FindMaterial(name);
}

Material& Models::FindMaterial(std::string_view name) {
  if (const auto found = materials_.find(name); found != materials_.end()) return found->second;
  engine::Material material;
  std::string_view key = name;
  if (const auto definition = definitions_.find(name); definition != definitions_.end()) {
    key = definition->first;
    material = ModelReader(*this).ReadMaterial(definition->second.Lines.front());
  } else {
    key = texts_.emplace_back(name);
    material.Tint = ReadColor(name).value_or(Color::Hex(0xff3fd0));
  }
  material.Name = key;
  return materials_[key] = std::move(material);
}

const EffectSettings& Models::Effect(std::string_view name) {
  if (const auto found = effects_.find(name); found != effects_.end()) return found->second;
  const auto definition = definitions_.find(name);
  if (definition == definitions_.end()) {
    logger_.Error("There is no effect '{}'", name);
    return effects_[texts_.emplace_back(name)];
  }
  EffectSettings effect = ModelReader(*this).ReadEffect(definition->second.Lines.front());
  effect.Name = name;
  return effects_[definition->first] = std::move(effect);
}

}  // namespace engine
