// Draws every model of assets/models, for people to look at:
//
//   firehouse_gallery_world FOLDER              all of them in rows, then material states and effects, as PNG files at phone size
//   firehouse_gallery_world FOLDER cat tree_    only these large: a whole name, or how several begin
//   firehouse_gallery_world FOLDER turn=-40 …   seen from another side
#include <fmt/format.h>

#include <cstdlib>
#include <filesystem>
#include <iostream>

#include "engine/Blueprint.h"
#include "engine/Effect.h"
#include "engine/Files.h"
#include "engine/Models.h"
#include "engine/Widgets.h"
#include "engine/Window.h"
#include "engine/WorldRenderer.h"

namespace engine {
namespace {

constexpr std::string_view Ground = R"(
gallery_ground =
  box 0 -1 0  400 1 400 #a9d479 0
)";
constexpr std::string_view Captions = R"(
captions = canvas stack through content
caption = label font=15 heavy color=#46353f through
)";

struct ConsoleLogger final : foundation::ILogger {
  bool IsEnabled(foundation::LogLevel) const override { return true; }
  void Log(foundation::LogLevel, std::string_view message, const std::exception_ptr& error) override {
    std::cerr << message << (error ? ": " + foundation::ErrorMessage(error) : "") << '\n';
  }
};

class Gallery {
 public:
  Gallery(Window& window, std::filesystem::path folder, foundation::ILogger& logger)
      : window_(window), folder_(std::move(folder)), models_(logger), interface_(std::filesystem::path(SOURCE_DIR) / "assets", logger) {
    models_.Load(std::filesystem::path(SOURCE_DIR) / "assets/models");
    models_.Read("gallery", Ground);
    interface_.Templates().Read("gallery.ui", Captions);
    const glm::vec2 size = window.Size();
    interface_.SetScreen(size, {0, 0, size.x, size.y});
    renderer_.SetEdgeQuality(EdgeQuality::Multisampled);
    window.EveryDraw().Subscribe(owner_, [this] {
      renderer_.Draw(window_.Size());
      interface_.Draw();
    });
  }

  std::vector<std::string> Named(const std::vector<std::string>& beginnings) const {
    std::vector<std::string> names;
    for (const std::string& name : models_.Names()) {
      if (name.starts_with("gallery") || name == "missing") continue;
      const auto fits = [&](const std::string& beginning) { return name == beginning || (name.starts_with(beginning) && beginning.ends_with('_')); };
      if (beginnings.empty() || std::any_of(beginnings.begin(), beginnings.end(), fits)) names.push_back(name);
    }
    return names;
  }

  void SetTurn(float degrees) { turn_ = degrees; }

  // As many pages as it takes, each this many units wide.
  void DrawRows(const std::string& file, const std::vector<std::string>& names, float width) {
    std::vector<Row> rows;
    for (const std::string& name : names) {
      Blueprint turned;
      turned.Angles = {0, turn_, 0};
      const Bounds box = models_.Plan(name).Box().Transformed(turned.Transform());
      const float caption = static_cast<float>(name.size()) * 0.013f * width;
      const float room = std::max(box.Size.x, caption) + width / 40;
      if (rows.empty() || rows.back().Width + room > width) rows.emplace_back();
      Row& row = rows.back();
      row.Models.push_back({name, {row.Width + room / 2 - box.Centre.x, 0, -box.Max().z}, box});
      row.Width += room;
      // What is high hides the row behind it.
      row.Depth = std::max(row.Depth, box.Size.z + box.Max().y / std::tan(glm::radians(Pitch)) + width / 14);
    }
    int page = 0;
    for (auto row = rows.begin(); row != rows.end();) {
      Begin(width);
      const float height = width / camera_->Aspect() / std::sin(glm::radians(Pitch));
      for (float z = row->Depth; z < height || z == row->Depth; z += row->Depth) {
        for (const Placed& model : row->Models) {
          const glm::vec3 place = model.Place + glm::vec3(-width / 2, 0, z - height / 2 - width / 20);
          SceneNode& node = models_.Make(model.Name, page_, &world_->Root());
          node.SetPosition(place);
          node.SetRotation(SceneNode::FromAngles({0, turn_, 0}) * node.Rotation());
          Caption(model.Name, place + glm::vec3(model.Box.Centre.x, 0, model.Box.Max().z + width / 50));
        }
        if (++row == rows.end()) break;
      }
      Save(fmt::format("{}_{:02}", file, ++page));
    }
  }

  // The rooms of a station, all items with the same look.
  void DrawRooms() {
    constexpr float Width = 6, Depth = 4.6f;
    for (int look = 1; look <= 3; ++look) {
      Begin(13);
      int number = 0;
      for (const char* area :
           {"Lobby", "Equipment", "Kitchen", "Bathroom", "Waiting", "MedicalEquipment", "Garage", "MedicalGarage"}) {
        SceneNode& room = MakeNode(page_, &world_->Root());
        room.SetPosition({number % 2 == 0 ? -Width / 2 : Width / 2, 0, (static_cast<float>(number / 2) - 1.4f) * Depth});
        ++number;
        const auto put = [&](const std::string& name, glm::vec3 place, float turn = 0, glm::vec3 scale = glm::vec3(1)) {
          SceneNode& node = models_.Make(name, page_, &room);
          node.SetPosition(place);
          node.SetAngles({0, turn, 0});
          node.SetScale(scale);
        };
        for (float x = -2; x <= 2; x += 2)
          for (float z = -1.3f; z < 1; z += 2) put(fmt::format("tile_{}", area), {x, 0, z});
        put(fmt::format("wall_{}", area), {0, 0, -Depth / 2}, 0, {Width, 1, 1});
        put("wall_side", {-Width / 2, 0, 0}, 90, {Depth, 1, 1});
        put("wall_side", {Width / 2, 0, 0}, 90, {Depth, 1, 1});
        float x = -2.9f, z = -1.7f;
        for (int type = 1; models_.Has(fmt::format("item_{}_{}_{}", area, type, look)); ++type) {
          const std::string name = fmt::format("item_{}_{}_{}", area, type, look);
          const float width = std::ceil(models_.Plan(name).Box().Size.x - 0.05f);
          if (x + width > Width / 2) x = -2.9f, z += 1.9f;
          put(name, {x + width / 2, 0.06f, z});
          x += width;
        }
        put(number % 2 == 0 ? "firefighter_2" : "phone_operator_1", {2, 0.06f, 1.2f}, -20);
      }
      Save(fmt::format("rooms_{}", look));
    }
  }

  // What the game lays over models for a while.
  void DrawStates() {
    Begin(13);
    float z = -7;
    for (const char* state : {"", "preview", "selected", "locked"}) {
      float x = -4.5f;
      for (const char* name : {"item_Lobby_1_1", "item_Kitchen_2_2", "item_Waiting_1_3", "firefighter", "tree_oak"}) {
        SceneNode& node = models_.Make(name, page_, &world_->Root());
        node.SetPosition({x, 0, z});
        if (*state) node.OverrideAllMaterials(&models_.Material(state));
        x += 2.2f;
      }
      Caption(*state ? state : "plain", {0, 0, z + 1.4f});
      z += 4.2f;
    }
    Save("states");
  }

  // Each effect a little later than the one before, to see how it goes on.
  void DrawEffects() {
    Begin(16);
    float z = -9;
    for (const char* name : {"cash", "smoke", "fire", "water_splash", "water_jet", "sparkles", "dust"}) {
      const EffectSettings& settings = models_.Effect(name);
      for (int i = 0; i < 5; ++i) {
        SceneNode& place = MakeNode(page_, &world_->Root());
        place.SetPosition({-6.f + 3.f * static_cast<float>(i), 0.2f, z});
        if (name == std::string_view("water_jet")) place.SetAngles({0, 0, -55});
        Effect& effect = world_->AddEffect(page_, place, settings);
        effect.Play();
        const float length = settings.Loops ? settings.Life.To * 2 : settings.Duration + settings.Life.From / 2;
        for (float time = 0; time < length * (static_cast<float>(i) + 0.4f) / 5; time += 1 / 60.f) effect.Advance(1 / 60.f);
      }
      Caption(name, {0, 0, z + 0.6f});
      z += 3.2f;
    }
    Save("effects");
  }

 private:
  static constexpr float Pitch = 50;
  struct Placed {
    std::string Name;
    glm::vec3 Place;
    engine::Bounds Box;
  };
  struct Row {
    std::vector<Placed> Models;
    float Width = 0, Depth = 0;
  };

  void Begin(float width) {
    page_.Reset();
    models_.Make("gallery_ground", page_, &world_->Root());
    SceneNode& eye = MakeNode(page_, &world_->Root());
    eye.SetPosition(glm::vec3(0, std::sin(glm::radians(Pitch)), std::cos(glm::radians(Pitch))) * 60.f);
    eye.LookAt({0, 0, 0});
    camera_ = &world_->AddCamera(page_, eye);
    camera_->SetOrthographic(width / 2 / camera_->Aspect());
    captions_ = &interface_.Make("captions", page_);
  }

  void Caption(const std::string& text, glm::vec3 place) {
    Label& label = static_cast<Label&>(interface_.Make("caption", page_));
    label.SetText(text);
    label.SetParent(captions_);
    label.Follow([this, place] { return interface_.ToUnits(camera_->ToScreen(place)); });
  }

  void Save(const std::string& name) {
    interface_.Update(0.1f);
    WriteFile(folder_ / (name + ".png"), window_.TakePicture());
  }

  Window& window_;
  std::filesystem::path folder_;
  Models models_;
  Interface interface_;
  std::unique_ptr<World> world_ = std::make_unique<World>();
  WorldRenderer renderer_{*world_};
  foundation::Disposer owner_;
  foundation::CustomLifecycle page_;
  Camera* camera_ = nullptr;
  float turn_ = 0;
  Element* captions_ = nullptr;
};

}  // namespace
}  // namespace engine

int main(int count, char** arguments) {
  using namespace engine;
  if (count < 2) {
    std::cerr << "Usage: " << arguments[0] << " FOLDER [MODEL ...]\n";
    return 2;
  }
  std::filesystem::create_directories(arguments[1]);
  ConsoleLogger logger;
  InputRouter input(logger);
  Window window({"Gallery", {720, 1280}, true}, input, logger);
  Gallery gallery(window, arguments[1], logger);
  std::vector<std::string> names(arguments + 2, arguments + count);
  if (!names.empty() && names.front().starts_with("turn=")) {
    gallery.SetTurn(std::strtof(names.front().c_str() + 5, nullptr));
    names.erase(names.begin());
  }
  if (!names.empty()) {
    gallery.DrawRows("large", gallery.Named(names), 6);
    return 0;
  }
  gallery.DrawRows("models", gallery.Named({}), 13);
  gallery.DrawRooms();
  gallery.DrawStates();
  gallery.DrawEffects();
}
