// Makes copies of the models and scenes in assets/models and assets/scenes. assets/models/README.md explains the files.
//
//   Models models(logger);
//   models.Load("assets/models");
//   SceneNode& truck = models.Make("fire_truck", disposer, &street);
//   truck.OverrideAllMaterials(&models.Material("preview"));
//
// All copies share the shapes of their model, so a thousand of them cost little. Mistakes in a file are logged with file, line and word; a
// missing model is shown as a pink box.
#pragma once

#include <deque>
#include <filesystem>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/base/DataFileWords.h"
#include "engine/world/Effect.h"
#include "engine/world/SceneNode.h"
#include "foundation/Logger.h"

namespace engine {

struct Blueprint;

class Models {
 public:
  explicit Models(foundation::ILogger& logger);
  ~Models();

  // Reads every file of the folder. A scene has the name of its file.
  void Load(const std::filesystem::path& folder);
  void Read(const std::filesystem::path& file, std::string_view text);

  // Makes a copy that ends with its owner, together with its parts.
  SceneNode& Make(std::string_view name, foundation::IDisposer& owner, SceneNode* parent = nullptr);

  bool Has(std::string_view name) const { return definitions_.contains(name); }
  std::vector<std::string> Names() const;  // in alphabetical order
  // Shared by all nodes that use it. It can change while the game runs; see Material in Model.h.
  engine::Material& Material(std::string_view name);
  const EffectSettings& Effect(std::string_view name);

  // For SceneLoading, which makes scenes piece by piece.
  const Blueprint& Plan(std::string_view name);
  static SceneNode& Make(const Blueprint& plan, foundation::IDisposer& owner, SceneNode* parent);
  static SceneNode& MakeAlone(const Blueprint& plan, foundation::IDisposer& owner, Layer layer);  // without its children

 private:
  friend class ModelReader;
  struct Definition {
    std::vector<DataLine> Lines;  // the first one holds what follows the =
    bool IsScene = false;
  };
  engine::Material& FindMaterial(std::string_view name);
  void Complain(const DataLine& line, std::string_view problem, std::string_view word);

  foundation::ILogger& logger_;
  std::deque<std::string> texts_;  // the definitions refer to them
  std::deque<Model> models_;
  std::unordered_map<std::string_view, Definition> definitions_;
  std::unordered_map<std::string_view, engine::Material> materials_;
  std::unordered_map<std::string_view, EffectSettings> effects_;
  std::unordered_map<std::string_view, std::unique_ptr<Blueprint>> plans_;
  std::vector<std::string_view> planning_;  // models being read, the outer ones first, to find a model inside itself
};

}  // namespace engine
